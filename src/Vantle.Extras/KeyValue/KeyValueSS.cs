namespace Vantle.Data.KeyValue;

/// <summary>A stored pair of texts. Keys order as dotted paths of numbers: 1.9 before 1.10.</summary>
public sealed class KeyValueSS(string pKey, string pValue) : IComparable<KeyValueSS>
{
    public string k = pKey;
    public string v = pValue;

    public KeyValueSS() : this("", "") { }

    public string Key { get => k; set => k = value; }
    public string Value { get => v; set => v = value; }

    public int CompareTo(KeyValueSS? other) =>
        other == null ? 1 : k.Split('.').Zip(other.k.Split('.'), Compare).FirstOrDefault(c => c != 0);

    private static int Compare(string a, string b) =>
        int.TryParse(a, out var x) && int.TryParse(b, out var y) ? x.CompareTo(y) : string.CompareOrdinal(a, b);
}
