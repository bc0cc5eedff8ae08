namespace Runtime.UI;

/// <summary>Things of the board, for popups that deal with them.</summary>
internal static class LevelPictures
{
    /// <summary>A box that has been served already, with a badge that says one more.</summary>
    public static SceneObject ExtraBox()
    {
        const string food = "food-04-pepper";
        var box = Ui.Box("Box", 250, 240).Scale(1.25f)
            .With([Ui.Picture("board-box-green-flap"), Ui.Picture(food, 98).At(0, 62), Ui.Picture("board-box-green-body")]);
        for (var i = -1; i <= 1; i++) box.With([Ui.Picture("box-hole", 80).At(i * 76, -45), Ui.Picture(food, 82).At(i * 76, -45)]);
        return Ui.Box("Extra box", 320, 310).With([box, Theme.Badge("+1", 116).Right(-20).Top(-16)]);
    }
}
