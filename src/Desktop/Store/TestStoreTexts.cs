using LiveOps;

namespace Desktop.Store;

/// <summary>The texts on the test store's card.</summary>
internal static class TestStoreTexts
{
    public static readonly Phrase Title = new(nameof(TestStoreTexts));
    public static readonly Phrase Rehearsal = new(nameof(TestStoreTexts));
    public static readonly Phrase Pay = new(nameof(TestStoreTexts));
    public static readonly Phrase Cancel = new(nameof(TestStoreTexts));
    public static readonly Phrase Coins = new(nameof(TestStoreTexts));
}
