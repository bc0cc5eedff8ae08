namespace Orlexia.Shared;

/// <summary>Lets a host order the modules' home buttons and play their pending animations.</summary>
public interface IButtonCollector
{
    int Priority { get; }
    /// <summary>True while an animation is pending.</summary>
    bool HasEvent();
    Task ShowEvent();
}
