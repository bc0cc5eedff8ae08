using System.Collections;

namespace Vantle.UI;

/// <summary>
/// A screen or popup. It is shown when pushed onto a stack and hidden when it leaves it; override the steps in between. It also works
/// at time scale 0.
/// </summary>
public abstract partial class PanelController : PanelStack
{
    private const string m_AnimOpen = "open", m_AnimClose = "close";

    private bool m_locked;

    /// <summary>True makes a fresh copy of the template for every push, and destroys it shortly after hiding.</summary>
    public bool useOnce { get; set; }
    /// <summary>Runs <see cref="IE_ShowFX"/> and <see cref="IE_HideFX"/>, and takes no taps meanwhile.</summary>
    public bool enableFXTransition { get; set; }
    /// <summary>True darkens everything behind the panel. A tap there closes it.</summary>
    public bool needDimmerOverlay { get; set; } = true;
    public Button? btnBack { get; set; }
    /// <summary>Called each time the panel begins to show.</summary>
    public Action? onWillShow { get; set; }
    /// <summary>Called each time the panel has finished showing.</summary>
    public Action? onDidShow { get; set; }
    /// <summary>Called each time the panel begins to hide.</summary>
    public Action? onWillHide { get; set; }
    /// <summary>Called each time the panel is gone from the screen.</summary>
    public Action? onDidHide { get; set; }

    public CanvasGroup CanvasGroup => Owner.GetOrAdd<CanvasGroup>();
    /// <summary>Whether the panel is locked or, while it has opened others, whether one of those is.</summary>
    public bool IsLocked => StackCount == 0 ? m_locked : Panels.Any(static p => p.IsLocked);
    /// <summary>True while no other panel of its stack lies above it.</summary>
    public bool IsOnTop => ParentPanel?.TopPanel == this;

    /// <summary>Locks or unlocks the panel. A locked panel cannot be closed.</summary>
    public virtual void Lock(bool pLock) => m_locked = pLock;

    /// <summary>False while the panel, or one that it has opened itself, is locked, showing or hiding.</summary>
    /// <param name="blockingPanel">The highest panel that is in the way.</param>
    public bool CanPop([NotNullWhen(false)] out PanelController? blockingPanel)
    {
        blockingPanel = Panels.Prepend(this).LastOrDefault(static p => p.m_locked || p.Transiting);
        return blockingPanel == null;
    }

    /// <summary>True if another panel has opened this one, false if it lies on a root.</summary>
    public bool IsChildPanel() => ParentPanel?.ParentPanel != null;

    /// <summary>Whether the panel's own stack holds another.</summary>
    public bool Contains<T>(T panel) where T : PanelController => Panels.Contains(panel);

    /// <summary>Called once, when the instance has been made from its template and is still inactive.</summary>
    protected internal virtual void Init() { }
    protected virtual void BeforeShowing() { }
    protected virtual void AfterShowing() { }
    protected virtual void BeforeHiding() { }
    protected virtual void AfterHiding() { }
    /// <summary>Called when the panel comes back because the one that had replaced it was closed.</summary>
    public virtual void OnReshow() { }
    protected virtual void SetActivePanel(bool pValue) => Owner.SetActive(pValue);
    /// <summary>Plays the panel's "open" clip, if it has one.</summary>
    protected virtual IEnumerator IE_ShowFX() => PlayClip(m_AnimOpen);
    protected virtual IEnumerator IE_HideFX() => PlayClip(m_AnimClose);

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

    /// <summary>Closes the panel, or first the panels that it has opened. It never closes one that lies above it.</summary>
    public virtual void Back()
    {
        if (ParentPanel == null) TopPanel?.Back();
        else if (IsOnTop) ParentPanel.PopChildrenThenParent();
        else Close();
    }

    /// <summary>
    /// Closes the panel because its work is done, wherever it lies, and also while it still opens. What it has opened goes with it, what
    /// lies above it stays. Does nothing to one that is locked or has been left, so it suits answers that come late.
    /// </summary>
    public void Close()
    {
        if (this.IsAlive() && !IsLocked) ParentPanel?.PopAlone(this);
    }

    private IEnumerator PlayClip(string name)
    {
        if (Get<Animator>() is not { Enabled: true } animator || !animator.Has(name)) yield break;
        animator.Unscaled = true;
        animator.Play(name);
        yield return Pause.UnscaledSeconds(animator.Length);
    }
}
