/*
 * Fills the active scene with a backdrop and a bear, both enlarged from their native size under
 * one canvas. The bear comes after the stall so that it is drawn over it.
 */
using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>What the window shows until the game itself opens in it.</summary>
internal static class Opening
{
    public static void Show()
    {
        var stall = new SceneObject("Stall") { new Image("bg-home") };
        var bear = new SceneObject("Bear") { new Image("mascot-bear") };
        stall.Get<Image>()!.SetNativeSize();
        stall.Transform.LocalScale = new Vector3(1.4f);
        bear.Get<Image>()!.SetNativeSize();
        bear.Transform.LocalScale = new Vector3(1.6f);
        Scenes.Active.Add(new SceneObject("Canvas") { new Canvas(), stall, bear });
    }
}
