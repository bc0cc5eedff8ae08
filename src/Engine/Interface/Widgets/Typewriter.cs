namespace Engine;

/// <summary>Writes the label on its object letter by letter. It runs on while the game stands still.</summary>
public sealed class Typewriter : Component
{
    private float _shown;

    public float LettersPerSecond { get; set; } = 25;
    public bool IsWriting { get; private set; }
    private Label? Label => Get<Label>();

    /// <summary>Goes on writing, or starts anew with an empty label.</summary>
    public void Play(bool restart = true)
    {
        if (restart) _shown = 0;
        IsWriting = true;
        Show();
    }

    /// <summary>Ends the writing; the whole text stands there.</summary>
    public void Stop()
    {
        IsWriting = false;
        if (Label is { } label) label.VisibleLetters = -1;
    }

    protected internal override void OnFrame()
    {
        if (!IsWriting) return;
        _shown += LettersPerSecond * Time.UnscaledDelta;
        Show();
    }

    private void Show()
    {
        if (Label is not { } label) return;
        label.VisibleLetters = (int)_shown;
        if (_shown >= label.LetterCount) Stop();
    }
}
