using Orlexia.Shared;

namespace Orlexia.MagicCauldron;

/// <summary>Hands the module's home button its service.</summary>
public sealed class MagicCauldronButtonInitializer : Initializer<MagicCauldronButton>
{
    protected override void Inject(MagicCauldronButton client) => client.Init(IRequiredService<MagicCauldronService>.Service);
}
