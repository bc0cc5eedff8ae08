namespace Orlexia.Shared;

/// <summary>A button that closes the popup it stands in.</summary>
public sealed class KButtonClosePopup : KButton
{
    private Popup? _popup;

    protected override void OnCreated()
    {
        base.OnCreated();
        _popup = Owner.GetInParents<Popup>();
    }

    protected override void OnClick() => _popup?.ClosePopup();
}
