/*
 * Draws the objects below one canvas depth first, so later siblings cover earlier ones. Draw sets
 * the view and the starting alpha, Walk recurses through the children, and DrawGraphics paints a
 * single object. Alpha, clip and paused painting live in the shared DrawContext, so Walk undoes
 * its own changes before it returns.
 */
namespace Engine;

/// <summary>Draws a canvas by walking its tree: an object first, then its children over it.</summary>
internal static class CanvasPainter
{
    public static void Draw(DrawContext context, Canvas canvas)
    {
        if (canvas.IsOverlay) context.LookAtScreen();
        else if (canvas.ViewCamera is { } camera) context.LookThrough(camera);
        else return;
        context.Alpha = 1;
        // Groups above the canvas fade it too: .5 there and .5 on the canvas's own object give
        // .25. The loop begins at the parent because Walk applies the owner's group itself.
        for (var above = canvas.Owner.Parent; above != null; above = above.Parent)
            if (above.Get<CanvasGroup>() is { Enabled: true } group) context.Alpha *= group.Alpha;
        Walk(context, canvas.Owner);
    }

    private static void Walk(DrawContext context, SceneObject o)
    {
        var alpha = context.Alpha;
        ClipRect? clip = null;
        var isGettingReady = false;
        // Groups and clips are collected before anything is drawn, so their place among the
        // components does not matter to the graphics.
        foreach (var component in o.ComponentList)
        {
            if (!component.HooksEnabled) continue;
            if (component is CanvasGroup group)
            {
                context.Alpha *= group.Alpha;
                isGettingReady = group.IsGettingReady;
            }
            else if (component is ClipRect found) clip = found;
        }
        if (context.Alpha > 0)
        {
            // The graphics still run while painting is stopped, but nothing of them shows.
            if (isGettingReady) context.StopPainting();
            DrawGraphics(context, o);
            if (o.ChildList.Count > 0)
            {
                // Taken after the object's own graphics, so the clip limits the children and not
                // the object itself.
                var before = clip != null ? context.Clip(clip) : default;
                foreach (var child in o.ChildList)
                    if (child is { ActiveInHierarchy: true, IsDestroyed: false } && !IsDrawnAlone(child)) Walk(context, child);
                // Undone before painting resumes, since both restore the canvas to an earlier save
                // count and must nest.
                if (clip != null) context.Unclip(before);
            }
            if (isGettingReady) context.ResumePainting();
        }
        context.Alpha = alpha;
    }

    private static bool IsDrawnAlone(SceneObject o)
    {
        foreach (var component in o.ComponentList)
            if (component is Canvas { HooksEnabled: true, OverrideSorting: true }) return true;
        return false;
    }

    private static void DrawGraphics(DrawContext context, SceneObject o)
    {
        var placed = false;
        foreach (var component in o.ComponentList)
        {
            if (component is not Graphic { HooksEnabled: true } graphic) continue;
            if (!placed) context.Place(o.Transform);
            placed = true;
            // A failing graphic is disabled by Broke, and the loop goes on with the next one.
            try { graphic.Draw(context); }
            catch (Exception error) { context.Broke(graphic, error); }
        }
    }
}
