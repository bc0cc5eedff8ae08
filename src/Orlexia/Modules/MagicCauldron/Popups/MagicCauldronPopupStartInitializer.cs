namespace Orlexia.MagicCauldron;

/// <summary>Hands the start popup its service.</summary>
public sealed class MagicCauldronPopupStartInitializer : Initializer<MagicCauldronPopupStart>
{
    protected override void Inject(MagicCauldronPopupStart client) => client.Init(IRequiredService<MagicCauldronService>.Service);
}
