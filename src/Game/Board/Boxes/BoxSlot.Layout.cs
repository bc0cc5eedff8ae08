namespace Runtime.Gameplay;

public sealed partial class BoxSlot
{
    public static BoxSlot Template()
    {
        var art = ArtScale.Stall;
        var icon = art.Draw("slot-ad", 2, width: 210);
        var plus = Faded(art.Draw("icon-plus", 1, width: 58), .55f);
        // An offer must not outshine the orders beside it.
        var offer = new SceneObject("Offer")
        {
            Faded(art.Draw("slot-empty", 0), .55f),
            new SceneObject("Plus") { plus }.At(art.Point(new(250, 240), 125, 167)),
            new SceneObject("Video") { icon },
        };
        var slot = new BoxSlot { containerAds = offer, AdIconRenderer = icon };
        _ = new SceneObject("Slot") { slot, art.Touch(236, 220), offer };
        return slot;
    }

    private static SpriteRenderer Faded(SpriteRenderer picture, float alpha)
    {
        picture.Color = Color.White.WithAlpha(alpha);
        return picture;
    }
}
