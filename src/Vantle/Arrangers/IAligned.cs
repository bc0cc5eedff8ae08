namespace Vantle.UI;

/// <summary>Places its children when it is asked to.</summary>
public interface IAligned
{
    void Align();
    void AlignByTweener(Action? onFinish = null);
}
