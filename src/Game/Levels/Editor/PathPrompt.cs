/*
 * Shows a window for typing a path and hands the result back as a task. Ask fills in the texts,
 * shows the window and returns the task; Accept or Cancel ends it through Answer, which hides the
 * window again. The fields hold the state of one question at a time, except the typed text, which
 * stays for the next.
 */
using static Runtime.LevelEditing.EditorWidgets;

namespace Runtime.LevelEditing;

/// <summary>Asks for a typed path, on systems that have no file dialog.</summary>
internal sealed class PathPrompt : Component, INeedsRect
{
    private readonly Label _title = Ui.Text("", 48).Top(30);
    private readonly Label _hint = Ui.Text("", 32, TextStyle.Label with { WrapsFirst = true }).Height(130).FillWidth(30).Top(110);
    private readonly TextField _path = Field("Path", 900, maxLength: 400).Top(260);
    private SimpleTextButton _accept = null!;
    private TaskCompletionSource<string?>? _answer;
    private string _folder = "";
    private bool _saves;
    /// <summary>The existing file about which the user has been warned.</summary>
    private string? _mayReplace;

    public static PathPrompt Build()
    {
        var prompt = new PathPrompt();
        // Paths appear in the hint, and any tags in them must show as plain text.
        prompt._hint.RichText = false;
        prompt._path.Submitted = _ => prompt.Accept();
        Ui.Box("Path prompt").With([
            prompt,
            Ui.Box(new Image { Color = Color.Black.WithAlpha(.7f) }).Fill(-400),
            Ui.Box("Window", 960, 510).With([
                new Image { Color = WindowColor },
                prompt._title,
                prompt._hint,
                prompt._path,
                Ui.Row("Buttons", 20).Bottom(36).With([
                    Button("Cancel", 300, prompt.Cancel, ButtonColor.Red),
                    prompt._accept = Button("Accept", 300, prompt.Accept, ButtonColor.Green),
                ]),
            ]),
        ]).Off();
        return prompt;
    }

    /// <summary>Gives the full path, or null when the user cancels. The path typed last is offered again.</summary>
    public Task<string?> Ask(FileDialog dialog, string folder, string suggestion)
    {
        _folder = folder;
        _saves = dialog.Saves;
        // A warning counts for one question only; the next save must warn again.
        _mayReplace = null;
        _title.Text = dialog.Title;
        _accept.Label!.Text = dialog.Accept;
        _hint.Text = $"Type a full path, or the name of a file in {folder}";
        if (_path.Text.Length == 0) _path.Text = suggestion;
        Owner.SetActive(true);
        _answer = new();
        return _answer.Task;
    }

    public void Cancel() => Answer(null);

    private void Accept()
    {
        // Blank input leaves the window open and the task waiting.
        if (_path.Text.Trim() is not { Length: > 0 } typed) return;
        // A full path wins over the folder in Path.Combine. "Duel" becomes Duel.json in the
        // folder, but "v1.2" already counts as having an extension and stays as it is.
        var path = Path.Combine(_folder, Path.HasExtension(typed) ? typed : typed + ".json");
        // The first press on an existing file only warns; a second press with the same path goes
        // through. Another existing path warns afresh.
        if (_saves && File.Exists(path) && path != _mayReplace)
        {
            _mayReplace = path;
            _hint.Text = $"{path} exists. Press Save again to replace it.";
        }
        else Answer(path);
    }

    private void Answer(string? path)
    {
        // Hidden first, because completing the task can run the waiting code at once. A second
        // answer to the same question has no effect.
        Owner.SetActive(false);
        _answer?.TrySetResult(path);
    }
}
