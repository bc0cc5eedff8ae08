namespace Orlexia.MagicCauldron;

/// <summary>Hands the stage list its service.</summary>
public sealed class MagicCauldronPopupStageInitializer : Initializer<MagicCauldronPopupStage>
{
    protected override void Inject(MagicCauldronPopupStage client) => client.Init(IRequiredService<MagicCauldronService>.Service);
}
