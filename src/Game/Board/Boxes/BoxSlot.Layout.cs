/*
 * Builds a slot in code, with sizes in pixels of the 48-per-unit stall scale, and hands its offer
 * and video picture to the component that later shows or hides them.
 */
namespace Runtime.Gameplay;

public sealed partial class BoxSlot
{
    public static BoxSlot Template()
    {
        var art = ArtScale.Stall;
        var video = art.Draw("board-slot-video", 2);
        var offer = new SceneObject("Offer")
        {
            new SceneObject("Parcel") { art.Draw("board-slot", 1) },
            new SceneObject("Video") { video },
        };
        var slot = new BoxSlot { containerAds = offer, AdIconRenderer = video };
        // A place whose box is on its way shows a coaster.
        var coaster = new SceneObject("Coaster") { art.Draw("board-slot-empty", 0) };
        // The object is discarded because the returned slot reaches it as its Owner; the touch
        // area is 236 / 48, about 4.9 units wide.
        _ = new SceneObject("Slot") { slot, art.Touch(236, 220), coaster, offer };
        return slot;
    }
}
