using LiveOps.UI;

namespace LiveOps;

/// <summary>One cell of the frame picker: a frame around nobody in particular, with marks for locked and new frames.</summary>
public sealed class FrameSelection : AvatarSelection, IPointerClick
{
    private readonly Image m_locked = Ui.Picture("icon-lock", 72).Right(-6).Bottom(-2);
    private readonly ImageWithTextLabel m_newNotif = Theme.Badge("!", 60).Right(-8).Top(-8);
    private AvatarFrame? m_avatarFrame;

    /// <inheritdoc cref="AvatarSelection.Build"/>
    public static new FrameSelection Build(ToggleGroup group)
    {
        var cell = new FrameSelection();
        cell.Lay(group).With([cell.m_locked, cell.m_newNotif]);
        return cell;
    }

    public override void Init(int frameId, bool isActivated, Action? pOnSelected)
    {
        m_avatarFrame?.Owner.Destroy();
        m_avatarFrame = AvatarFrame.Template(frameId).Copy(Img.Owner);
        m_avatarFrame.At(0, 0).Scale(MathF.Min(Img.Rect.Width, Img.Rect.Height) / AvatarFrame.Side);
        m_avatarFrame.ShowAvatarUnknown();
        Img.Visible = false;
        Bind(frameId, isActivated, pOnSelected);
    }

    /// <summary>Each tap on a locked frame says where it is to be had, also when it is being tried on already.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (!m_locked.Owner.ActiveSelf || FrameOrigin.Find(Id) is not { } origin) return;
        var frame = Time.FrameNumber;
        // It covers other choices, so the next press closes it wherever that is.
        MessagesManager.Instance.ShowMessageInfoBox(ProfileTexts.FrameOrigin.Get(origin), Rect, upOrDown: true,
            () => Input.PointerWentDown && Time.FrameNumber != frame);
    }

    public void SetActiveLock(bool isLocked) => m_locked.SetActive(isLocked);
    public void SetActiveNotif(bool isNew) => m_newNotif.SetActive(isNew);
}
