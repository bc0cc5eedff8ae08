namespace Orlexia.Shared;

/// <summary>One row of a <see cref="UITweenCurve"/>. Its properties say which fields apply.</summary>
public sealed class UITweenData : ICopiedWithOwner
{
    public ETweenType tweenType;
    public UiRect? target;
    public Curve? curve;

    public bool HaveTarget => tweenType == ETweenType.MoveTarget;
    public bool Vector3Curve => tweenType == ETweenType.MoveTarget;
    public bool SingleCurve => false;
}
