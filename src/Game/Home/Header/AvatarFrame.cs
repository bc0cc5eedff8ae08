namespace LiveOps.UI;

/// <summary>An avatar frame, with the avatar's picture in it.</summary>
public sealed class AvatarFrame : Component, INeedsRect
{
    public const int Count = 12;
    public const float Side = 260;

    private static readonly PerRun<Dictionary<int, AvatarFrame>> s_templates = new(() => []);

    public Image imgAvatar { get; private init; } = null!;
    public Image imgAvatarFrame { get; private init; } = null!;

    /// <summary>The template of a frame. An unknown id, which a server may send, gives the nearest valid one.</summary>
    public static AvatarFrame Template(int id)
    {
        id = Math.Clamp(id, 0, Count - 1);
        return s_templates.Value.TryGetValue(id, out var template) ? template : s_templates.Value[id] = Build(id);
    }

    /// <summary>Puts nobody's picture into the frame.</summary>
    public void ShowAvatarUnknown() => imgAvatar.Sprite = Art.Get("avatar-unknown");

    private static AvatarFrame Build(int id)
    {
        var frame = new AvatarFrame
        {
            imgAvatar = Ui.Picture("avatar-unknown", 176).At(0, -4),
            imgAvatarFrame = Ui.Picture($"frame-{id:D2}", Side),
        };
        Ui.Box("Frame", Side, Side).With([frame, Ui.Picture("frame-plate", Side), frame.imgAvatar, frame.imgAvatarFrame]);
        return frame;
    }
}
