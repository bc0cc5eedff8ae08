using System.Collections;

namespace Vantle;

/// <summary>The root of objects that outlive their scene. The first one stays; those of later scenes destroy themselves.</summary>
public sealed class DontDestroyedGroup : Component
{
    private static DontDestroyedGroup? m_Instance;

    protected override void OnStart()
    {
        if (m_Instance.IsAlive())
        {
            Owner.Destroy();
            return;
        }
        m_Instance = this;
        StartRoutine(Keep());
    }

    private IEnumerator Keep()
    {
        yield return null; // the children may detach themselves first
        if (Owner.Children.Count == 0) Owner.Destroy();
        else Owner.KeepAcrossScenes();
    }
}
