/*
 * Forwards short calls to the rectangle, transform or component lookup of the target, and keeps no
 * state of its own.
 */
namespace Orlexia.Shared.Extensions;

/// <summary>More small operations on components and objects.</summary>
public static class ComponentExtensionsExtras
{
    public static UiRect GetRect(this IPlaced target) => target.Rect;
    public static void SetSizeUI(this IPlaced target, Vector2 pSize) => target.Rect.Size = pSize;
    public static float GetWidthUI(this IPlaced target) => target.Rect.Width;
    public static float GetHeightUI(this IPlaced target) => target.Rect.Height;
    public static void SetWidthUI(this IPlaced target, float pWidth) => target.Rect.Width = pWidth;
    public static void SetHeightUI(this IPlaced target, float pHeight) => target.Rect.Height = pHeight;
    /// <summary>
    /// Reads Position, whereas SetLocalPosition writes LocalPosition, so the two are not a matching
    /// pair for an object under a moved parent.
    /// </summary>
    public static Vector3 GetPosition(this Component target) => target.Transform.Position;
    public static void SetLocalPosition(this SceneObject target, Vector3 pPos) => target.Transform.LocalPosition = pPos;
    public static void SetScale(this SceneObject target, Vector3 pScale) => target.Transform.LocalScale = pScale;
    public static Vector2 NativeSize(this Sprite sprite) => sprite.Size;
    public static T GetOrAddComponent<T>(this SceneObject target) where T : Component, new() => target.GetOrAdd<T>();
    /// <summary>
    /// Does nothing when Get finds no such component, so callers need not test first.
    /// </summary>
    public static void RemoveComponentIfExists<T>(this SceneObject target) where T : Component => target.Get<T>()?.Destroy();

    /// <summary>The anchored position that puts <paramref name="to"/> over <paramref name="from"/>.</summary>
    public static Vector2 ConvertAnchorPos(UiRect from, UiRect to) => WorldPoint.AnchoredOver(to, from);
    /// <summary>
    /// The result belongs on the argument, not on the object it is called on: a.GetAnchorPosFrom(b)
    /// gives the anchored position that puts b over a.
    /// </summary>
    public static Vector2 GetAnchorPosFrom(this UiRect transform, UiRect other) => ConvertAnchorPos(transform, other);
}
