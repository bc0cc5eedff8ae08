namespace Pexa;

/// <summary>For games that have a debug screen of their own for the ads.</summary>
public interface IAdVisualizer
{
    void Show();
}
