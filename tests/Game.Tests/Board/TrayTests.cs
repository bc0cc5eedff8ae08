using Runtime.Gameplay;

namespace GameTests;

public sealed class TrayTests : BoardSession
{
    private static CacheHoles Tray => Director.CacheHoles;
    private static List<CacheHole> Holes => Tray.Owner.GetAllInChildren<CacheHole>();

    /// <summary>Gives the colours that no box wants.</summary>
    private int[] OpenBoard()
    {
        OpenGrills("111", "222", "333", "444", "555");
        return [.. Enumerable.Range(1, 5).Except(Director.BoxesContainer.ActiveBoxes.Select(static b => b.ID))];
    }

    private void Wait(params int[] colours)
    {
        foreach (var color in colours) Front(color)[0].OnPointerClick(new());
        App.Run(1.2f);
    }

    [Fact]
    public void TheLastHoleWarnsUntilBoostersMakeRoomAndNoLightStaysOn()
    {
        var odd = OpenBoard();
        Wait(odd[0], odd[0], odd[1], odd[1]);
        Assert.Equal([false, false, false, false, true], Holes.Select(static h => h.WarningRedSprite.Color.A > 0));

        for (var i = 0; i < 3; i++) // the third finds nothing to open
        {
            Tray.AddMoreHole().Forget();
            App.Run(.6f);
        }
        App.Run(3);
        Assert.Equal(7, Holes.Count);
        Assert.All(Holes,
            static h => Assert.Equal(0, h.WarningRedSprite.Color.A + h.GlowYellowSprite.Color.A + h.FlashWhiteSprite.Color.A));
    }

    [Fact]
    public void GapsCloseToTheLeftInOrder()
    {
        var odd = OpenBoard();
        Wait(odd[0], odd[1], odd[0], odd[2]);
        Director.BoxesContainer.AddMoreBox(); // it takes the first and the third
        App.Run(2);

        var left = Tray.ItemsInCache;
        Tray.RunItemsMoveToLeftSide().Forget();
        App.Run(2);
        Assert.Equal([left[0], left[1], null, null, null], Holes.Select(static h => h.LinkingItem));
        Assert.Equal(2, Tray.OccupiedHolesCount);
    }
}
