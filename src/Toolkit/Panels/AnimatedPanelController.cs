using System.Collections;

namespace Runtime.UI;

/// <summary>A popup that opens with a bounce and fades out, unless its <see cref="Animations"/> hold others for its identifier.</summary>
public abstract class AnimatedPanelController : PanelController
{
    private readonly ModalAnimations _animationContainer = new();
    private bool _useTemplateNameAsIdentifier = true;
    private string _identifier = "";

    protected AnimatedPanelController() => enableFXTransition = true;

    public ModalAnimations Animations => _animationContainer;
    /// <summary>Picks among the <see cref="Animations"/>. An empty one becomes the object's name at the first showing.</summary>
    public string Identifier { get => _identifier; set => _identifier = value; }
    /// <summary>False leaves an empty identifier empty.</summary>
    public bool UseTemplateNameAsIdentifier { get => _useTemplateNameAsIdentifier; set => _useTemplateNameAsIdentifier = value; }

    /// <summary>Does nothing on a destroyed panel.</summary>
    public float Alpha
    {
        set
        {
            if (this.IsAlive()) CanvasGroup.Alpha = value;
        }
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        SetIdentifer();
        if (!enableFXTransition) return;
        // Undoes the exit here, because some panels play an effect of their own before the enter animation.
        Alpha = 1;
        Transform.LocalScale = Vector3.One;
    }

    protected override IEnumerator IE_ShowFX() => EnterRoutine(push: true, playAnimation: true);
    protected override IEnumerator IE_HideFX() => ExitRoutine(push: false, playAnimation: true);

    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        CanvasGroup.BlocksPointer = false; // whoever taps now means what lies behind
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        CanvasGroup.BlocksPointer = true;
    }

    /// <summary>Takes the object's name as the identifier, unless there is one already.</summary>
    protected void SetIdentifer()
    {
        if (_identifier.Length == 0 && _useTemplateNameAsIdentifier) _identifier = Name;
    }

    /// <summary>Makes the panel opaque and plays its enter animation. Does nothing unless the panel is being pushed.</summary>
    protected IEnumerator EnterRoutine(bool push, bool playAnimation)
    {
        if (!push) yield break;
        Alpha = 1;
        if (playAnimation) yield return _animationContainer.Enter.GetValueOrDefault(_identifier, ModalAnimations.DefaultEnter)(Rect);
    }

    /// <summary>Plays the exit animation and makes the panel transparent. Does nothing when another is pushed above it.</summary>
    protected IEnumerator ExitRoutine(bool push, bool playAnimation)
    {
        if (push) yield break;
        if (playAnimation) yield return _animationContainer.Exit.GetValueOrDefault(_identifier, ModalAnimations.DefaultExit)(Rect);
        Alpha = 0;
    }
}
