using System.Collections;

namespace Vantle.UI;

/// <summary>
/// A screen or popup. It is shown when pushed onto a stack and hidden when it leaves it; override the steps in between. It also works
/// at time scale 0.
/// </summary>
public abstract class PanelController : PanelStack
{
    /// <summary>True makes a fresh copy of the template for every push, and destroys it after hiding.</summary>
    public bool useOnce { get; set; }
    /// <summary>Runs <see cref="IE_ShowFX"/> and <see cref="IE_HideFX"/>, and takes no taps meanwhile.</summary>
    public bool enableFXTransition { get; set; }
    /// <summary>True darkens everything behind the panel. A tap there closes it.</summary>
    public bool needDimmerOverlay { get; set; } = true;
    public Button? btnBack { get; set; }
    /// <summary>Called each time the panel is gone from the screen.</summary>
    public Action? onDidHide { get; set; }

    private bool m_visible, m_locked;

    /// <summary>Shown or about to be; false from the moment it starts to hide.</summary>
    public bool Displayed { get; private set; }
    public bool Transiting { get; private set; }
    public CanvasGroup CanvasGroup => Owner.GetOrAdd<CanvasGroup>();

    /// <summary>Locks or unlocks the panel. A locked panel cannot be closed.</summary>
    public virtual void Lock(bool pLock) => m_locked = pLock;
    public bool IsLocked => m_locked || Panels.Any(static p => p.IsLocked);
    internal bool CanPop => !m_locked && !Transiting && Panels.All(static p => !p.m_locked && !p.Transiting);

    /// <summary>Called once, when the instance has been made from its template and is still inactive.</summary>
    protected internal virtual void Init() { }
    protected virtual void BeforeShowing() { }
    protected virtual void AfterShowing() { }
    protected virtual void BeforeHiding() { }
    protected virtual void AfterHiding() { }
    /// <summary>Plays the panel's "open" clip, if it has one.</summary>
    protected virtual IEnumerator IE_ShowFX() => PlayClip("open");
    protected virtual IEnumerator IE_HideFX() => PlayClip("close");

    protected override void OnCreated()
    {
        base.OnCreated();
        if (btnBack != null) btnBack.Clicked += BtnBack_Pressed;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ParentPanel?.Forget(this);
    }

    protected virtual void BtnBack_Pressed() => Back();

    /// <summary>The Escape key, while this is the highest panel. It does what the close button does, if one is shown.</summary>
    protected internal virtual void OnBackKey()
    {
        if (btnBack is { IsActiveAndEnabled: true }) btnBack.Click();
        else Back();
    }

    /// <summary>Called after every change of the stacks, with whether a dimmed panel now lies above this one.</summary>
    protected internal virtual void OnCovered(bool covered) { }

    /// <summary>Closes the panel, or first the panels that it has opened.</summary>
    public virtual void Back()
    {
        if (ParentPanel != null) ParentPanel.PopChildrenThenParent();
        else TopPanel?.Back();
    }

    internal void Show() => Want(true);
    internal void Hide() => Want(false);

    private void Want(bool displayed)
    {
        if (Displayed == displayed) return;
        Displayed = displayed;
        if (displayed && ParentPanel != null) Owner.SetParent(ParentPanel.Owner, keepWorldPlacement: false);
        if (!Transiting) Runner.StartRoutine(RunTransitions());
    }

    /// <summary>Panels that outlive scenes need a runner that does so too.</summary>
    private TimerEvents Runner => Owner.Scene == Scenes.Kept ? TimerEventsGlobal.Instance : TimerEventsInScene.Instance;

    /// <summary>Runs show and hide transitions until the panel is in the state last asked for.</summary>
    private IEnumerator RunTransitions()
    {
        while (m_visible != Displayed) yield return Displayed ? IE_Show() : IE_Hide();
    }

    private IEnumerator IE_Show()
    {
        SetTransiting(true);
        Try(BeforeShowing);
        Owner.SetAsLastSibling();
        Owner.SetActive(true);
        yield return enableFXTransition ? Effect(IE_ShowFX) : null;
        m_visible = true;
        SetTransiting(false);
        Try(AfterShowing);
    }

    private IEnumerator IE_Hide()
    {
        SetTransiting(true);
        Try(BeforeHiding);
        foreach (var child in RemoveChildren()) yield return Pause.While(() => child.Transiting);
        yield return enableFXTransition ? Effect(IE_HideFX) : null;
        m_visible = false;
        Owner.SetActive(false);
        SetTransiting(false);
        Try(AfterHiding);
        if (onDidHide != null) Try(onDidHide);
        ParentPanel?.OnAnyChildHide(this);
        if (useOnce && !Displayed) Owner.Destroy();
    }

    private IEnumerator PlayClip(string name)
    {
        if (Get<Animator>() is not { Enabled: true } animator || !animator.Has(name)) yield break;
        animator.Unscaled = true;
        animator.Play(name);
        yield return Pause.UnscaledSeconds(animator.Length);
    }

    private void SetTransiting(bool transiting)
    {
        Transiting = transiting;
        if (enableFXTransition) CanvasGroup.Interactable = !transiting;
    }

    /// <summary>Runs an effect as a routine of its own, so that the panel still shows and hides when the effect throws.</summary>
    private Routine Effect(Func<IEnumerator> effect)
    {
        return Runner.StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return effect();
        }
    }

    private void Try(Action step)
    {
        try { step(); }
        catch (Exception error) { Log.Exception(error, ToString()); }
    }
}
