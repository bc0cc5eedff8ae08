namespace Runtime.Gameplay;

public sealed partial class BoxSlot
{
    public static BoxSlot Template()
    {
        var art = ArtScale.Stall;
        var icon = art.Draw("slot-ad", 2);
        var offer = new SceneObject("Offer")
        {
            art.Draw("slot-empty", 0),
            new SceneObject("Plus") { art.Draw("icon-plus", 1, width: 96) }.At(art.Point(new(250, 240), 125, 167)),
            new SceneObject("Video") { icon },
        };
        var slot = new BoxSlot { ContainerAds = offer, AdIconRenderer = icon };
        _ = new SceneObject("Slot") { slot, art.Touch(236, 220), offer };
        return slot;
    }
}
