namespace Orlexia.MagicCauldron;

/// <summary>Hands the board its services and the view of the stage's reward.</summary>
public sealed class MagicCauldronPopupInitializer : Initializer<MagicCauldronPopup>
{
    public InterfaceReference<IGameRewardDisplay> rewardDisplay = new();

    protected override void Inject(MagicCauldronPopup client) =>
        client.Init(IRequiredService<MagicCauldronService>.Service, IRequiredService<IToolTipService>.Service, rewardDisplay.Value!);
}
