using System.Reflection;

namespace Vantle.UI;

/// <summary>
/// The root of a scene's panels. It darkens what lies behind the top panel, shows queued panels one after another, and closes the top
/// one at Escape. Any code can open a panel through the static methods, by the root's type.
/// </summary>
public abstract class PanelRoot : PanelStack
{
    /// <summary>Darkens what lies behind panels, and behind everything else that wants to stand out.</summary>
    public static readonly Color DimmerColor = "#1A0C34";

    [NotCopied] private PanelTurns? m_turns;
    /// <summary>Holds queued panels back. Once it is false again, they go on when the next panel has closed.</summary>
    protected bool m_blockQueue;

    /// <summary>The last panel has left the screen dark for the next one.</summary>
    private bool m_staysDark;

    /// <summary>The panels that wait here, and when they open.</summary>
    public virtual PanelTurns Turns => m_turns ??= new(this);

    /// <summary>Called each time a panel anywhere under this root begins to show.</summary>
    public Action<PanelController>? onAnyPanelShow { get; set; }
    /// <summary>Called each time a panel anywhere under this root has been hidden.</summary>
    public Action<PanelController>? onAnyPanelHide { get; set; }
    /// <summary>Whether the Escape key closes panels here.</summary>
    public bool answersBackKey { get; set; } = true;

    protected override void OnEnabled()
    {
        EventDispatcher.AddListener<PushPanelEvent>(OnPushPanel);
        EventDispatcher.AddListener<RequestPanelEvent>(OnRequestPanel);
    }

    protected override void OnDisabled()
    {
        EventDispatcher.RemoveListener<PushPanelEvent>(OnPushPanel);
        EventDispatcher.RemoveListener<RequestPanelEvent>(OnRequestPanel);
    }

    protected override void OnFrame()
    {
        if (m_staysDark && !Turns.IsNextAtHand) OnStackChanged(); // the next one has to wait after all
        if (!answersBackKey || BackKeyStop.IsHeld || !Input.WentDown(Key.Escape)) return;
        if (GetHighestPanel() is PanelController panel) panel.OnBackKey();
        else OnBackKey();
    }

    /// <summary>The Escape key, while no panel is open.</summary>
    protected virtual void OnBackKey() { }

    protected internal override void OnAnyChildShow(PanelController pPanel)
    {
        base.OnAnyChildShow(pPanel);
        onAnyPanelShow?.Invoke(pPanel);
    }

    protected internal override void OnAnyChildHide(PanelController pPanel)
    {
        base.OnAnyChildHide(pPanel);
        if (pPanel.ParentPanel == this) PushPanelInQueue();
        onAnyPanelHide?.Invoke(pPanel);
    }

    // Which panel has darkness behind it.

    /// <summary>
    /// Lies behind the highest panel that wants it. A tap goes back on the root's top panel. It is made at first need. A root may set a
    /// button of its own, which keeps its looks and its click handling, and is only moved and switched on and off.
    /// </summary>
    protected Button? m_dimmerOverlay { get; set; }

    private protected override void OnStackChanged()
    {
        m_staysDark = Turns.IsNextAtHand;
        if (m_staysDark) TakeDimmerBack();
        else ToggleDimmerOverlay();
    }

    /// <summary>Puts the dimmer behind the highest panel that wants it, or fades it away.</summary>
    protected void ToggleDimmerOverlay()
    {
        var dimmed = HighestDimmed(this);
        if (!m_dimmerOverlay.IsAlive()) m_dimmerOverlay = dimmed == null ? null : MakeDimmer();
        if (m_dimmerOverlay == null) return;
        var dimmer = m_dimmerOverlay.Owner;
        var fade = dimmer.Get<DimmerFade>();
        if (dimmed == null) TakeDimmerBack();
        else if (!StandsBehind(dimmer, dimmed.Owner))
        {
            fade?.LeaveAfterglow();
            PutBehind(dimmer, dimmed.Owner);
        }
        if (fade != null) fade.Fade(isDark: dimmed != null);
        else dimmer.SetActive(dimmed != null);
    }

    // Never one that wants no darkness, though it be the highest: the boxes and holes of lessons let taps through to what lies below.
    private static PanelController? HighestDimmed(PanelStack stack)
    {
        for (var i = stack.Panels.Count - 1; i >= 0; i--)
        {
            var panel = stack.Panels[i];
            if (HighestDimmed(panel) is { } above) return above;
            if (panel is { needDimmerOverlay: true, Displayed: true }) return panel;
        }
        return null;
    }

    private void CloseDimmed()
    {
        if (HighestDimmed(this) != null) TopPanel?.Back();
    }

    private Button MakeDimmer()
    {
        var button = new Dimmer { scaleBounceEffect = false, Clicked = CloseDimmed };
        DimmerFade.Build("BtnBackBackground", Owner).Owner.Add(button);
        return button;
    }

    /// <summary>A tap beside a panel counts no sooner than one on the panel, and never beside a locked one.</summary>
    private sealed class Dimmer : JustButton
    {
        private PanelRoot Root => Owner.GetInParents<PanelRoot>()!;

        protected override bool TakesPress =>
            base.TakesPress && Root.TopPanel is { IsLocked: false } && HighestDimmed(Root) is { TakesTaps: true };
    }

    /// <summary>True when nothing that is seen stands between the two.</summary>
    private static bool StandsBehind(SceneObject dimmer, SceneObject panel)
    {
        if (dimmer.Parent != panel.Parent || dimmer.SiblingIndex > panel.SiblingIndex) return false;
        for (var i = dimmer.SiblingIndex + 1; i < panel.SiblingIndex; i++)
            if (panel.Parent!.Children[i].ActiveSelf) return false;
        return true;
    }

    /// <summary>Moves the dimmer back to the root, because the panel that holds it may be destroyed before the dimmer has faded.</summary>
    private void TakeDimmerBack()
    {
        if (!m_dimmerOverlay.IsAlive()) return;
        var dimmer = m_dimmerOverlay.Owner;
        while (dimmer.Parent is { Parent: not null } holder && holder != Owner) PutBehind(dimmer, holder);
        if (dimmer.Parent != Owner) dimmer.SetParent(Owner); // a root's own may have stood anywhere
    }

    internal static void PutBehind(SceneObject dimmer, SceneObject panel)
    {
        dimmer.SetParent(panel.Parent);
        dimmer.SiblingIndex = panel.SiblingIndex - (dimmer.SiblingIndex < panel.SiblingIndex ? 1 : 0);
        dimmer.Get<ScreenShade>()?.Cover(); // a root's own keeps its size
    }

    /// <inheritdoc cref="PanelTurns.IsBusy"/>
    public virtual bool IsBusy(bool queueInvolved = false) => Turns.IsBusy(queueInvolved);

    /// <summary>Shows a panel now when nothing is open, otherwise when its turn comes.</summary>
    public virtual T? AddPanelToQueue<T>(T? pPanel) where T : PanelController
    {
        if (pPanel == null) return null;
        if (!IsBusy()) return PushPanelToTop(pPanel);
        var panel = CreatePanel(pPanel);
        if (panel != TopPanel) Turns.Add(panel);
        return panel;
    }

    /// <summary>Takes a waiting instance out of the queue.</summary>
    public void RemovePanelInQueue(PanelController? pPanel)
    {
        if (pPanel != null && Turns.Remove(pPanel)) OnStackChanged(); // the dimmer may have stayed for it
    }

    /// <inheritdoc cref="PanelTurns.GoOn"/>
    public virtual void PushPanelInQueue() => Turns.GoOn();

    /// <summary>Whether a panel may open now. One that may not keeps its place in the queue, and those behind it go first.</summary>
    protected virtual bool MayOpen(PanelController panel) => true;

    internal bool LetsOpen(PanelController panel) => panel.IsAlive() && !m_blockQueue && MayOpen(panel);

    // Static requests to a root of exactly the given type. When no such root is active, they do nothing and return null.

    /// <summary>
    /// Opens the panel in the root's first field of that type. A root that holds none takes the template that is registered among
    /// the assets under the type's name.
    /// </summary>
    public static T? PushInternalPanel<T>(Type root, PushMode pPushMode = PushMode.OnTop, bool pKeepCurrentAndReplace = false)
        where T : PanelController =>
        PushInternalPanel<T>(root, typeof(T), pPushMode, pKeepCurrentAndReplace);

    /// <summary>The same for a panel type that is known only at run time. Null when the panel is no <typeparamref name="T"/>.</summary>
    public static T? PushInternalPanel<T>(Type root, Type pPanel, PushMode pPushMode = PushMode.OnTop, bool pKeepCurrentAndReplace = false)
        where T : PanelController =>
        Ask<T>(new PushPanelEvent(root, pPanel, pPushMode, pKeepCurrentAndReplace));

    /// <summary>Opens a panel of the scene, or the copy of a template.</summary>
    /// <param name="root">Where to.</param>
    /// <param name="pPanel">The panel or its template.</param>
    /// <param name="pPushMode">How it takes its place.</param>
    /// <param name="pKeepCurrentAndReplace">A replaced panel comes back when this one closes.</param>
    /// <returns>The panel that shows or waits, ready to be filled.</returns>
    public static T? PushOuterPanel<T>(Type root, T pPanel, PushMode pPushMode = PushMode.OnTop, bool pKeepCurrentAndReplace = false)
        where T : PanelController =>
        Ask<T>(new PushPanelEvent(root, typeof(T), pPushMode, pKeepCurrentAndReplace) { panel = pPanel });

    /// <summary>Leaves it to the root which panel answers <paramref name="value"/>, and whether it opens.</summary>
    public static T? RequestPanel<T>(Type root, object? value) where T : PanelController =>
        RequestPanel<T>(root, typeof(T), value);

    /// <summary>The same for a panel type that is known only at run time.</summary>
    public static T? RequestPanel<T>(Type root, Type panel, object? value) where T : PanelController =>
        Ask<T>(new RequestPanelEvent(root, panel, value));

    /// <summary>The root's answer to <see cref="RequestPanel{T}"/>; null by default.</summary>
    protected virtual PanelController? OnReceivedPanelRequest(string panelTypeFullName, object? value) => null;

    /// <summary>
    /// The template that is registered under the type's full name or, if it is of that type, under its short name. Null when there
    /// is none. Of two panels with one short name, register at least one under its full name.
    /// </summary>
    protected static PanelController? FindTemplate(Type panelType) =>
        (Assets.Load<PanelController>(panelType.FullName!) ?? Assets.Load<PanelController>(panelType.Name)) is { } template
        && panelType.IsInstanceOfType(template) ? template : null;

    private PanelController? FindPanel(Type panelType)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var type = GetType(); type != typeof(PanelRoot); type = type.BaseType!)
            if (type.GetFields(Own).FirstOrDefault(f => f.FieldType == panelType) is { } field)
                return field.GetValue(this) as PanelController ?? FindTemplate(panelType);
        return FindTemplate(panelType);
    }

    private static T? Ask<T>(PanelEvent e) where T : PanelController
    {
        EventDispatcher.Raise(e);
        return e.answer as T;
    }

    private void OnRequestPanel(RequestPanelEvent e)
    {
        if (e.rootType == GetType()) e.answer = OnReceivedPanelRequest(e.panelType.FullName!, e.value);
    }

    private void OnPushPanel(PushPanelEvent e)
    {
        if (e.rootType != GetType()) return;
        if ((e.panel ?? FindPanel(e.panelType)) is not { } panel)
        {
            Log.Error($"Property or field of type {e.panelType.FullName} not found in {GetType().Name}.");
            return;
        }
        e.answer = e.pushMode switch
        {
            PushMode.OnTop => PushPanelToTop(panel),
            PushMode.Replacement => PushPanel(panel, e.keepCurrentAndReplace),
            PushMode.Queued => AddPanelToQueue(panel),
            _ => null,
        };
    }
}

/// <summary>A request to the panel root of one type, which writes its answer into the event.</summary>
internal abstract record PanelEvent(Type rootType, Type panelType) : BaseEvent
{
    public PanelController? answer { get; set; }
}

/// <summary>Asks a root to open a panel: the given one, or else the one it knows by its type.</summary>
internal sealed record PushPanelEvent(Type rootType, Type panelType, PanelStack.PushMode pushMode, bool keepCurrentAndReplace)
    : PanelEvent(rootType, panelType)
{
    public PanelController? panel { get; init; }
}

/// <summary>Asks a root for the panel that belongs to a value.</summary>
internal sealed record RequestPanelEvent(Type rootType, Type panelType, object? value) : PanelEvent(rootType, panelType);
