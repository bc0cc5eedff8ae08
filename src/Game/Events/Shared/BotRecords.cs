using LiveOps.UI;

namespace LiveOps.Data;

/// <summary>Makes the rows of computer-played opponents.</summary>
public static class BotRecords
{
    /// <summary>
    /// A bot with a name, an avatar and a frame drawn from <see cref="Dice"/>; call it inside <see cref="Dice.Seeded"/>. It takes
    /// the same number of draws for every country, so scores drawn afterwards stay the same when the country becomes known.
    /// </summary>
    /// <param name="number">Counts from 1.</param>
    /// <param name="nameCountry">The country whose names it has; null for a random one.</param>
    /// <param name="takenNames">The names of the bots before it, so that no two have the same. Gets the new one.</param>
    public static LeaderboardRecordData Create(int number, string? nameCountry, HashSet<string> takenNames)
    {
        var name = new MadeUpName(Dice.Range(0, int.MaxValue), nameCountry).NextFree(takenNames);
        return new()
        {
            Id = "#" + number,
            Name = name.Text,
            MadeUpName = name,
            Avatar = Dice.Range(0, AssetsCollection.Instance.avatars.Count),
            AvatarFrame = Dice.Range(0, AvatarFrame.Count),
        };
    }

    /// <summary>The seed from which all bots of a new round are made.</summary>
    public static int DrawSeed() => Dice.Range(0, 10000);
}
