using Orlexia.Shared.ToolTips;

namespace Orlexia.Shared;

/// <summary>Creates and registers the services that all modules share. A host starts it once, before its modules.</summary>
public static class ModulePackage
{
    public static void Start()
    {
        var updates = new UpdateListenersMgr();
        Scenes.Kept.Add(new("Modules") { updates });
        ServiceRegistry.Register<IUpdateListenerService>(updates);
        ServiceRegistry.Register<IInternalLocalizationProvider>(new SharedLocalizationCollection());

        var tooltips = ToolTipManager.Build();
        var tutorial = TutorialManager.Build();
        ServiceRegistry.Register<IToolTipService>(tooltips);
        ServiceRegistry.Register<ITutorialService>(tutorial);
        Scenes.Kept.Add(tooltips.Owner.Parent!);
        Scenes.Kept.Add(tutorial.Owner);
    }
}
