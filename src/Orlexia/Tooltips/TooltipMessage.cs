namespace Orlexia.Shared.ToolTips;

/// <summary>A bubble to the left or right of a point that goes by itself, at once when the window changes its size.</summary>
public sealed class TooltipMessage : TooltipBubble
{
    private const int HideMilliseconds = 300;

    private SceneObject _ArrowRight => _topArrowImage.Owner;
    private SceneObject _ArrowLeft => _bottomArrowImage.Owner;

    internal static TooltipMessage Build()
    {
        var message = new TooltipMessage();
        message.Assemble(sideways: true);
        return message;
    }

    public async Task ShowTooltip(bool pIsLeft, Vector2 pPos, string pContent, float pDurationActive)
    {
        m_Showed = true;
        var window = Screen.Size;
        SetContent(pContent);
        await Frames.Next(Owner.DestroyToken);
        SetPosition(pPos, pIsLeft);
        Animate(show: true);
        await Frames.UntilOrTimeout(() => Screen.Size != window, pDurationActive, Owner.DestroyToken);
        await HideTooltip();
    }

    /// <summary>The bubble can be used again when this has ended.</summary>
    public async Task HideTooltip()
    {
        Animate(show: false);
        await Frames.Milliseconds(HideMilliseconds, Owner.DestroyToken);
        m_Showed = false;
    }

    public void SetContent(string text) => SetText(text);

    public void SetPosition(Vector2 pPos, bool pIsLeft)
    {
        Unfold();
        m_Bubble.Pivot = new(pIsLeft ? 1 : 0, .5f);
        m_Bubble.AnchoredPosition = Vector2.Zero;
        _ArrowRight.SetActive(pIsLeft);
        _ArrowLeft.SetActive(!pIsLeft);
        Transform.Position = pPos.WithZ();
    }
}
