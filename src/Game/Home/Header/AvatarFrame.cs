namespace LiveOps.UI;

/// <summary>A frame that players can own, with the picture of one in it.</summary>
public sealed class AvatarFrame : Component, INeedsRect
{
    public const int Count = 12;
    public const float Side = 260;

    public Image imgAvatar { get; } = Ui.Picture("avatar-unknown", 176).At(0, -4);
    public Image imgAvatarFrame { get; }

    private AvatarFrame(Sprite frame)
    {
        imgAvatarFrame = Ui.Box(new Image { Sprite = frame, CatchesPointer = false }, Side, Side);
        Ui.Box("Frame", Side, Side).With([this, Ui.Picture("frame-plate", Side), imgAvatar, imgAvatarFrame]);
    }

    /// <summary>The nearest one for a number that does not exist: they also come from servers.</summary>
    public static Sprite Picture(int id) => Art.Get($"frame-{Math.Clamp(id, 0, Count - 1):D2}");

    public static AvatarFrame Build(int id) => new(Picture(id));
}
