namespace Engine;

/// <summary>Asks for one file in the system's own dialog. Frames go on meanwhile.</summary>
/// <param name="Title">The dialog's title.</param>
/// <param name="Accept">The text of its button.</param>
/// <param name="FilterName">What the wanted files are called; all files can be chosen too.</param>
/// <param name="Extension">Their extension, without the dot.</param>
public sealed record FileDialog(string Title, string Accept, string FilterName, string Extension)
{
    /// <summary>Whether the file is to be written, and so need not exist.</summary>
    public bool Saves { get; init; }
    /// <summary>The folder, or the suggested file, that the dialog starts with.</summary>
    public string? Location { get; init; }

    /// <summary>Gives the path, or null when the user cancels. Throws <see cref="NotSupportedException"/> without such a dialog.</summary>
    public Task<string?> ShowAsync() => App.Host!.ShowFileDialog(this);
}
