namespace Orlexia.Shared;

/// <summary>Hands the tutorial overlay its service.</summary>
public sealed class PopupTutorialInitializer : Initializer<PopupTutorial>
{
    protected override void Inject(PopupTutorial client) => client.Init(IRequiredService<ITutorialService>.Service);
}
