namespace Runtime.Manager.Pool;

/// <summary>A pooled object with set-up work to do once, right after its copy is made.</summary>
public interface IPrebuildPoolObject
{
    void Prebuild();
}
