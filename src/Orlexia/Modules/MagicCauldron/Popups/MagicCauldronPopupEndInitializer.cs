namespace Orlexia.MagicCauldron;

/// <summary>Hands the end popup its service.</summary>
public sealed class MagicCauldronPopupEndInitializer : Initializer<MagicCauldronPopupEnd>
{
    protected override void Inject(MagicCauldronPopupEnd client) => client.Init(IRequiredService<MagicCauldronService>.Service);
}
