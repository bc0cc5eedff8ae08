namespace Orlexia.MagicCauldron;

/// <summary>Lets a host choose the pool collection of each new run. Without it, that is collection 0.</summary>
public interface IMagicCauldronConfigPoolCollectionIDService
{
    int GetPoolCollectionID();
}
