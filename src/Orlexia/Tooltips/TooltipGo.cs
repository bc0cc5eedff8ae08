/*
 * Adds one button to the text bubble of TooltipInfo. ShowTooltip stores the action for the press,
 * and Go, which OnCreated hooks to the button, runs it.
 */
namespace Orlexia.Shared.ToolTips;

/// <summary>A text bubble with a button that leads somewhere.</summary>
public sealed class TooltipGo : TooltipInfo
{
    private KButton _BtnGo = null!;
    private Action? _OnGo;

    internal static new TooltipGo Build()
    {
        var tooltip = new TooltipGo();
        tooltip.Assemble(sideways: false, tooltip._BtnGo = ModuleUi.Button(LocalizationConstants.GO, width: 280, height: 110));
        return tooltip;
    }

    public void ShowTooltip(Vector2 pPosT, Vector2 pPosB, string pContent, Action? pOnGo, UiRect? pBoard)
    {
        ShowTooltipAsync(pPosT, pPosB, pContent, pBoard).Forget(Name);
        // The caller's action runs first, then the bubble closes; with null, the button only
        // closes it.
        _OnGo = pOnGo + HideTooltip;
    }

    public void Go() => _OnGo?.Invoke();

    protected override void OnCreated() => _BtnGo.RegisterOnClick(Go);
}
