/*
 * Wraps a module's popup in a panel of the game and hands that panel to the panel root, either on
 * top at once or into its queue. Both ways go through CreateWrapper, which keeps one wrapper for
 * each popup type in a dictionary, and the lookups read that same dictionary. OnCreated has to run
 * first: it finds the root and registers this object as the container before it starts the
 * modules.
 */
using Orlexia.Shared;

namespace Runtime.UI;

/// <summary>Shows the modules' popups on the panel root of its object, each type in a wrapper panel of its own.</summary>
public sealed class OrlexPanelRootBridge : Component, IPopupContainer
{
    private readonly OrlexPanelController _wrapperTemplate = Ui.Box(new OrlexPanelController());
    private readonly Dictionary<Type, OrlexPanelController> m_spawnedPopupsDict = [];
    private PanelRoot _root = null!;

    public Task<TPopup> SetPopup<TPopup>(TPopup popup) where TPopup : Popup
    {
        _root.PushPanelToTop(CreateWrapper(popup));
        return Task.FromResult(popup);
    }

    public Task<TPopup> AddPanelToQueue<TPopup>(TPopup popup) where TPopup : Popup
    {
        _root.AddPanelToQueue(CreateWrapper(popup));
        return Task.FromResult(popup);
    }

    /// <summary>
    /// Without a match, FirstOrDefault gives an empty pair whose Value is null, hence the null
    /// check after it.
    /// </summary>
    public Popup? TryGetRecyclePopup(string popupName) =>
        m_spawnedPopupsDict.FirstOrDefault(entry => entry.Key.Name == popupName && entry.Value.Popup.IsAlive()).Value?.Popup;

    public bool IsBusy() => _root.IsBusy();

    public TPopup? GetPopup<TPopup>() where TPopup : Popup => m_spawnedPopupsDict.GetValueOrDefault(typeof(TPopup))?.Popup as TPopup;

    protected override void OnCreated()
    {
        _root = Get<PanelRoot>()!;
        ServiceRegistry.Register<IPopupContainer>(this);
        GameModules.Start(); // for launches that have skipped the splash screen
    }

    private OrlexPanelController CreateWrapper<TPopup>(TPopup popup) where TPopup : Popup
    {
        // The key is the static type argument, so a popup passed in as plain Popup would take the
        // entry of Popup, not that of its own class.
        if (!m_spawnedPopupsDict.TryGetValue(typeof(TPopup), out var wrapper))
        {
            wrapper = _wrapperTemplate.Copy(_root.Owner, active: false).Named(typeof(TPopup).Name + "Wrapper");
            m_spawnedPopupsDict.Add(typeof(TPopup), wrapper);
        }
        wrapper.Initialize(popup);
        return wrapper;
    }
}
