namespace Runtime.Utilities;

/// <summary>A flip-book: shows its sprites one after the other on a sprite renderer, at most one step a frame.</summary>
public sealed class RendererTextureAnimator : Component
{
    public List<Sprite> textures = [];
    public int fps = 12;
    /// <summary>Null takes the renderer on the same object.</summary>
    public SpriteRenderer? targetRenderer;

    private int _currentIndex;
    private float _timer;

    protected override void OnCreated()
    {
        targetRenderer ??= Get<SpriteRenderer>();
        if (targetRenderer == null)
        {
            Log.Error("MaterialAnimator: No renderer was found on this object or assigned. Disabling script.");
            Enabled = false;
        }
        else if (textures.Count > 0) targetRenderer.Sprite = textures[0];
    }

    protected override void OnFrame()
    {
        if (targetRenderer == null || textures.Count < 2 || fps < 1) return;
        _timer += Time.Delta;
        if (_timer < 1f / fps) return;
        _timer -= 1f / fps;
        _currentIndex = (_currentIndex + 1) % textures.Count;
        targetRenderer.Sprite = textures[_currentIndex];
    }
}
