/*
 * Pins down two stored formats, the pair list of a serializable dictionary and the scrambled text
 * of Encryption, by comparing exact output. A change that breaks these comparisons would also
 * affect data saved in the same form.
 */
using Vantle;

namespace VantleTests;

public sealed class StoredFormTests : IDisposable
{
    private sealed class Holder { public SerializableDictionary<string, int> map = []; }

    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    [Fact]
    public void AMapIsStoredAsPairsOfWhichTheFirstCounts()
    {
        // The second "a" is a duplicate and the last pair has no key, so two entries remain and
        // "a" is 1.
        var holder = FieldJson.Read<Holder>("""{"map":{"keyValues":[{"k":"a","v":1},{"k":"b","v":2},{"k":"a","v":3},{"v":4}]}}""");
        Assert.Equal((2, 1), (holder.map.Count, holder.map["a"]));
        holder.map.Remove("b");
        holder.map["a"] = 5;
        // The duplicate pair is kept when writing, with its own value 3. Removing "b" closes the
        // gap, so its index becomes 1, and the pair without a key is gone.
        Assert.Equal(
            """{"map":{"keyValues":[{"k":"a","v":5,"index":0,"keyDuplicated":false},{"k":"a","v":3,"index":1,"keyDuplicated":true}]}}""",
            FieldJson.Write(holder));
    }

    /// <summary>
    /// Zero characters expose the key stream: the first pass gives 1, 2, the second has both xored
    /// with 2, the third with 1.
    /// </summary>
    [Theory]
    [InlineData(new byte[0], "abc", new byte[] { 97, 98, 99 })]
    [InlineData(new byte[] { 1, 2 }, "\0\0\0\0\0\0", new byte[] { 1, 2, 1 ^ 2, 2 ^ 2, 1 ^ 1, 2 ^ 1 })]
    public void EachPassThroughTheKeyScramblesDifferently(byte[] key, string text, byte[] scrambled) =>
        Assert.Equal(Convert.ToBase64String(scrambled), new Encryption(key).Encrypt(text));

    [Fact]
    public void TheGamesOwnKeyBringsTextsBack()
    {
        var text = string.Concat(Enumerable.Repeat("Spieß 串 ", 100));
        var stored = Encryption.Singleton.Encrypt(text);
        Assert.NotEqual(new Encryption(null).Encrypt(text), stored);
        Assert.Equal(text, new Encryption().Decrypt(stored));
    }
}
