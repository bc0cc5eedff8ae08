namespace Runtime.Manager.Pool;

/// <summary>A pooled thing with work to do once, when its copy has been made and before anybody needs it.</summary>
public interface IPrebuildPoolObject
{
    void Prebuild();
}
