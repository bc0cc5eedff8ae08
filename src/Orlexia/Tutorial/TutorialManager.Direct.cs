/*
 * Runs one step of the direct overlay. ShowTutorial ends the step before, gives the target a
 * Canvas above the dim layer, lays button, hand and arrow over it and shows the text. A tap
 * reaches OnClicked, which ends the step and runs the caller's action. EndDirectStep undoes the
 * changes to the target with the help of _lifted, targetTransform and _IsBubble, so these must
 * match what was changed.
 */
namespace Orlexia.Shared;

// The direct overlay: it lifts the target itself above a dim layer, and needs no popup.
public sealed partial class TutorialManager
{
    private const int DimOrder = 10;
    private const int LiftedOrder = DimOrder + 1;

    private readonly List<Canvas> _lifted = [];
    private Tween? tweenScale;
    private UiRect? targetTransform;
    private bool _IsBubble;
    private Action? _onClicked;

    public void ShowPanelTut()
    {
        container.SetActive(true);
        cvg.Alpha = 0;
        cvg.TweenAlpha(1, .5f).SetEase(Ease.OutQuart);
    }

    public void HidePanelTut() => container.SetActive(false);

    /// <summary>Lifts more objects above the dim layer, until the click.</summary>
    public void ShowTutorial(IEnumerable<SceneObject> lifted, SceneObject target, Action? onClicked, Vector3 posContent, string? content,
        bool isBubble, ETutorialDirection handDirec, ETutorialDirection arrowDirec)
    {
        ShowTutorial(target, onClicked, posContent, content, isBubble, handDirec, arrowDirec);
        // Only after the call above, which ends the step before and would take these canvases away
        // again.
        foreach (var other in lifted) CanvasOrderChange(other);
    }

    /// <summary>Without a hand and an arrow, a tap anywhere counts.</summary>
    public void ShowTutorial(SceneObject target, Action? onClicked, Vector3 posContent, string? content, bool isBubble,
        ETutorialDirection handDirec, ETutorialDirection arrowDirec)
    {
        EndDirectStep();
        targetTransform = target.Rect;
        _onClicked = onClicked;
        _IsBubble = isBubble;
        CanvasOrderChange(target);

        var isAnywhere = handDirec == ETutorialDirection.None && arrowDirec == ETutorialDirection.None;
        Cover(tutorialButton.Rect, isAnywhere ? container.Rect : target.Rect);
        tutorialButton.SetOnClick(OnClicked);
        Cover(hand.Rect, target.Rect);
        hand.Show(handDirec);
        Cover(arrow.Rect, target.Rect);
        arrow.Show(arrowDirec);
        ShowContent(content, posContent);
        if (isBubble) tweenScale = Tween.Share(1.5f, Pulse).SetEase(Ease.OutBack).SetLoops(-1, backAndForth: true).SetTarget(target);

        // The tap area grows with the target: a share of .5 gives both a scale of 1.1.
        void Pulse(float share) => target.Rect.LocalScale = tutorialButton.Rect.LocalScale = new(1 + .2f * share);
    }

    private static void Cover(UiRect rect, UiRect target)
    {
        rect.Anchor = new(.5f);
        rect.Pivot = target.Pivot;
        // World scales turn the target's size into units of rect's parent: 200 wide at scale 1.5
        // under a parent at .5 gives 600.
        rect.SizeDelta = target.Size * target.WorldScale.XY() / rect.Parent!.WorldScale.XY();
        rect.Position = target.Position;
    }

    private void ShowContent(string? content, Vector3 position)
    {
        txtContent.SetActive(!string.IsNullOrWhiteSpace(content));
        if (string.IsNullOrWhiteSpace(content)) return;
        txtContent.Text = content;
        txtContent.SetPosition(position);
        txtContent.Transform.TweenScale(1, .4f).From(new Vector3(1.2f));
        txtContent.Get<CanvasGroup>()!.TweenAlpha(1, .4f).From(0f);
    }

    private void CanvasOrderChange(SceneObject target)
    {
        // An object with a Canvas keeps it unchanged, so _lifted holds only canvases made here and
        // EndDirectStep destroys no other.
        if (!target.IsAlive() || target.Get<Canvas>() != null) return;
        _lifted.Add(target.Add(new Canvas { OverrideSorting = true, SortingOrder = LiftedOrder }));
    }

    private void OnClicked()
    {
        var clicked = _onClicked;
        EndDirectStep(); // first, because the action may show the next step
        clicked?.Invoke();
    }

    private void EndDirectStep()
    {
        // Destroyed at once, because a Canvas still there would make CanvasOrderChange skip an
        // object that the next step lifts in the same frame.
        foreach (var canvas in _lifted.Where(static c => c.IsAlive())) canvas.DestroyNow();
        _lifted.Clear();
        // Killed before the scales go back to 1, or the next pulse would change them again.
        tweenScale?.Kill();
        tutorialButton.SetScale(Vector3.One);
        if (_IsBubble) targetTransform?.LocalScale = Vector3.One;
        _IsBubble = false;
        _onClicked = null;
    }
}
