/*
 * Checks two JSON kinds against exact texts: FieldJson, which saves the fields of records, and
 * GeneralJson, which handles arbitrary values and throws Newtonsoft's exceptions. The nested types
 * are samples whose members each stand for one rule, and their initial values show whether a read
 * has replaced, kept or filled something. Many tests write a record again after reading and
 * compare the whole text, so a change to a sample's fields or their order also changes the
 * expected strings.
 */
using Newtonsoft.Json;

namespace EngineTests;

public sealed class JsonTests
{
    /// <summary>
    /// Warm is 5 and not 1, so the written number shows that the value is used and not the
    /// position.
    /// </summary>
    public enum Heat { Cold, Warm = 5 }

    public class Base
    {
        public int first = 1;
        /// <summary>
        /// A private field is written only with this attribute.
        /// </summary>
        [Saved] private string _hidden = "h";
        [NotSaved] public int skipped = 3;
        public static int Shared = 4;
        /// <summary>
        /// The attribute sits on the backing field and marks the omission as intended; the unmarked
        /// property in Forgetful is reported as an error.
        /// </summary>
        [field: NotSaved] public int Property { get; set; } = 5;
        public string Hidden => _hidden;
    }

    public struct Spot
    {
        public int x;
        public List<int> items;
    }

    public sealed class Inner
    {
        public int a = 7, b = 8;
    }

    public sealed class Record : Base
    {
        public float share = .1f;
        public double large = 1e21;
        public long number = 1L << 60;
        public bool on = true;
        public Heat heat = Heat.Warm;
        /// <summary>
        /// Null texts and lists are written as "" and [], while the nullable record "absent" is
        /// written as null.
        /// </summary>
        public string? text;
        public List<string>? names;
        public Spot[] spots = [new() { x = 2 }];
        public Inner inner = new();
        public Inner? absent;
        [NotSaved] public Action? call;
        /// <summary>
        /// Read from "level" as well, but written under its present name.
        /// </summary>
        [FormerName("level")] public int m_level;
    }

    /// <summary>
    /// Fields of the base class come first, then those of Record, each in the order of declaration.
    /// </summary>
    private const string Written =
        """{"first":1,"_hidden":"h","share":0.1,"large":1E+21,"number":1152921504606846976""" +
        ""","on":true,"heat":5,"text":"","names":[],"spots":[{"x":2,"items":[]}],"inner":{"a":7,"b":8},"absent":null,"m_level":0}""";

    [Fact]
    public void FieldJsonWritesFieldsInOrderAndLeavesNothingOut()
    {
        Assert.Equal(Written, FieldJson.Write(new Record()));
        Assert.Equal("{}", FieldJson.Write(new object()));
        // Reading turns the null text and list into empty ones, and these are written the same
        // way, so the result is stable.
        Assert.Equal(Written, FieldJson.Write(FieldJson.Read<Record>(Written)));
    }

    /// <summary>
    /// Only "kept" can be written. The other public fields, the property with a setter and the
    /// marked private field are each reported, but not the unmarked private field or the computed
    /// properties.
    /// </summary>
    private sealed class Forgetful
    {
        public int kept = 1;
        public int Property { get; private set; } = 2;
        public readonly List<int> fixedList = [3];
        public Dictionary<string, int> map = new() { ["a"] = 4 };
        public HashSet<int> set = [5];
        public int? maybe = 6;
        public char letter = '7';
        public DateTime day = DateTime.UnixEpoch;
        public List<TimeSpan> times = [TimeSpan.Zero];
        public SceneObject? thing = null;
        [Saved] private Guid _id = Guid.Empty;
        private int _own = 8;
        public int Sum => kept + _own;
        public bool HasId => _id != Guid.Empty;
    }

    [Fact]
    public void WhatARecordWouldLoseIsNamed()
    {
        string[] lost = ["Property", "fixedList", "map", "set", "maybe", "letter", "day", "times", "thing", "_id"];
        ExpectError("Forgetful.");
        Assert.Equal("{\"kept\":1}", FieldJson.Write(new Forgetful()));
        // Splitting at dots and spaces makes the second piece of "Forgetful.map ..." the member's
        // name. Both sides are sorted, so the order of the reports is free, but each name must
        // come exactly once.
        Assert.Equal(lost.Order(), Logged(LogLevel.Error).Select(static line => line.Split('.', ' ')[1]).Order());
    }

    [Fact]
    public void FieldJsonReadsIntoWhatIsThere()
    {
        var record = new Record { names = ["old"], text = "kept" };
        var inner = record.inner;
        // Lists are replaced and nested records filled in place, so inner.a stays 7. The old name,
        // an enum by name and 12.0 for a whole number are accepted; unknown names and the property
        // are ignored.
        FieldJson.ReadInto(
            """{"names":["new","two"],"inner":{"b":1},"level":3,"heat":"Cold","number":12.0,"share":2,"unknown":{"a":[1]},"Property":9}""",
            record);
        Assert.Equal(["new", "two"], record.names);
        Assert.Equal(("kept", 3, Heat.Cold, 12L, 2f, 5),
            (record.text, record.m_level, record.heat, record.number, record.share, record.Property));
        Assert.Same(inner, record.inner);
        Assert.Equal((7, 1), (inner.a, inner.b));
    }

    /// <summary>
    /// Several cases carry a good value before the bad one, such as "first":9 or "a":0. Comparing
    /// the whole record proves that nothing of a failed read gets through, not even into the nested
    /// object.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[1]")]
    [InlineData("null")]
    [InlineData("{\"first\":9,")]
    [InlineData("{\"first\":9,\"names\":{}}")]
    [InlineData("{\"first\":9,\"inner\":{\"a\":0,\"b\":\"many\"}}")]
    [InlineData("{\"first\":99999999999}")]
    public void BadFieldJsonRaisesAndChangesNothing(string json)
    {
        var record = new Record();
        Assert.Throws<FormatException>(() => FieldJson.ReadInto(json, record));
        Assert.Equal(Written, FieldJson.Write(record));
    }

    [Theory]
    [InlineData("Phở \"bò\" \\ / <b>\n\t\u0001")]
    [InlineData("🍡 skewer")]
    public void TextsReadBackEqualInBothKinds(string text)
    {
        Assert.Equal(text, FieldJson.Read<Record>(FieldJson.Write(new Record { text = text })).text);
        Assert.Equal(text, GeneralJson.Read<string>(GeneralJson.Write(text)));
    }

    [Fact]
    public void AColourComesBackAndKeepsWhatATextLacks()
    {
        var half = new Color(.1f, .2f, .3f, .4f);
        Assert.Equal("""{"color":{"r":0.1,"g":0.2,"b":0.3,"a":0.4}}""", FieldJson.Write(new Paint { color = half }));
        Assert.Equal(half, FieldJson.Read<Paint>(FieldJson.Write(new Paint { color = half })).color);
        // A missing channel keeps the value the field had, here the 1 of white.
        Assert.Equal(Color.White with { G = 0 }, FieldJson.Read<Paint>("""{"color":{"g":0}}""").color);
        Assert.Equal(Color.White, FieldJson.Read<Paint>("""{"color":{}}""").color);
    }

    private sealed class Paint { public Color color = Color.White; }

    /// <summary>
    /// A lone half of a surrogate pair can't be encoded as UTF-8, so it comes back as the
    /// replacement character and the rest of the text survives.
    /// </summary>
    [Fact]
    public void HalfAnEmojiDoesNotSpoilASave() =>
        Assert.Equal("cut \uFFFD", FieldJson.Read<Record>(FieldJson.Write(new Record { text = "cut \uD83C" })).text);

    [Theory]
    [InlineData(0f, 1.5f, 100f, .1f, 1e-7f, float.MaxValue, float.NaN)]
    public void FloatsReadBackEqual(params float[] values)
    {
        foreach (var value in values)
            Assert.Equal(value, FieldJson.Read<Record>(FieldJson.Write(new Record { share = value })).share);
    }

    public sealed class Remote
    {
        public List<int> levels = [1];
        public int[] fixedOnes = [1];
        public float rate = 1;
        public string? name;
        public Heat heat = Heat.Warm;
        /// <summary>
        /// Properties are written after all fields, which is why Enabled comes last in the expected
        /// text although self is declared later.
        /// </summary>
        public bool Enabled { get; set; }
        [JsonIgnore] public int Ignored => 3;
        public Remote? self;
    }

    /// <summary>
    /// Each row holds a value, the options and the exact text. Heat is Cold in the second row
    /// because that is the enum's default, so NoDefaults leaves it out. The two dates show that
    /// only a UTC time gets a "Z" and that fractions lose their trailing zeros.
    /// </summary>
    public static TheoryData<object?, JsonOptions, string> Forms => new()
    {
        { new Remote(
            ), JsonOptions.None, """{"levels":[1],"fixedOnes":[1],"rate":1.0,"name":null,"heat":5,"self":null,"Enabled":false}""" },
        { new Remote { heat = Heat.Cold }, JsonOptions.NoNulls | JsonOptions.NoDefaults, """{"levels":[1],"fixedOnes":[1],"rate":1.0}""" },
        { new Dictionary<string, object?> { ["a"] = 1, ["b"] = null }, JsonOptions.None, """{"a":1,"b":null}""" },
        { new Dictionary<string, int> { ["a"] = 1 }, JsonOptions.Indented, "{\n  \"a\": 1\n}" },
        { new DateTime(2024, 3, 5, 14, 7, 9, DateTimeKind.Utc), JsonOptions.None, "\"2024-03-05T14:07:09Z\"" },
        { new DateTime(2024, 3, 5, 14, 7, 9, 500), JsonOptions.None, "\"2024-03-05T14:07:09.5\"" },
        { double.MinValue, JsonOptions.None, "-1.7976931348623157E+308" },
        { null, JsonOptions.None, "null" },
    };

    [Theory]
    [MemberData(nameof(Forms))]
    public void GeneralJsonWritesTheseForms(object? value, JsonOptions options, string json) =>
        Assert.Equal(json, GeneralJson.Write(value, options));

    [Fact]
    public void GeneralJsonReplacesListsUnlessTheirMemberIsFilled()
    {
        // Names match without regard to case, "more" is ignored, and rate keeps its 1 because the
        // text doesn't mention it.
        var read = GeneralJson.Read<Remote>("""{"LEVELS":[2],"fixedOnes":[2],"heat":"Cold","enabled":true,"more":1}""")!;
        Assert.Equal([2], read.levels);
        Assert.Equal([2], read.fixedOnes);
        Assert.Equal(new { Rate = 1f, Heat = Heat.Cold, Enabled = true }, new { Rate = read.rate, Heat = read.heat, read.Enabled });

        var lists = GeneralJson.Read<Lists>("""
            {"rows":[{"size":2}],"added":[{"size":2}],"map":{"b":2},"inner":{"name":"n"},
             "ownRows":[{"size":2}],"ownMap":{"b":2},"ownSet":[2]}
            """)!;
        // Lists and maps lose their initial entries, also those without a setter, whose contents
        // are exchanged. Only the member marked Reuse is added to, giving 1 and 2, and the nested
        // record keeps its size of 7.
        Assert.Equal([2], lists.rows.Select(static row => row.size));
        Assert.Equal([1, 2], lists.added.Select(static row => row.size));
        Assert.Equal(["b"], lists.map.Keys);
        Assert.Equal((7, "n"), (lists.inner.size, lists.inner.name));
        Assert.Equal([2], lists.ownRows.Select(static row => row.size));
        Assert.Equal(["b"], lists.ownMap.Keys);
        Assert.Equal([2], lists.ownSet);
    }

    public sealed class Row
    {
        public int size;
        public string name = "";
    }

    public sealed class Lists
    {
        public List<Row> rows = [new() { size = 1 }];
        [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Reuse)]
        public List<Row> added = [new() { size = 1 }];
        public Dictionary<string, int> map = new() { ["a"] = 1 };
        public Row inner = new() { size = 7 };
        public List<Row> ownRows { get; } = [new() { size = 1 }];
        public Dictionary<string, int> ownMap { get; } = new() { ["a"] = 1 };
        public HashSet<int> ownSet { get; } = [];
    }

    [Fact]
    public void GeneralJsonTellsBadTextFromNone()
    {
        // The word null is a valid answer, whereas empty, cut off, trailing or mistyped text
        // throws.
        Assert.Null(GeneralJson.Read<Remote>("null"));
        foreach (var bad in (string[])["", "{", "{} x", "{\"rate\":\"fast\"}"])
            Assert.ThrowsAny<JsonException>(() => GeneralJson.Read<Remote>(bad));
        Assert.False(GeneralJson.TryRead<Remote>("{", out _));
        // Thirty nines overflow an int, and TryRead reports that as false instead of throwing.
        Assert.False(GeneralJson.TryRead<int>(new string('9', 30), out _));
        Assert.Equal(double.MinValue, GeneralJson.Read<double>(GeneralJson.Write(double.MinValue)));
        // Parse leaves a date as the text it was; Newtonsoft would by default turn it into a
        // DateTime and print it differently.
        Assert.Equal("2024-03-05T14:07:09Z", (string?)GeneralJson.Parse("""{"at":"2024-03-05T14:07:09Z"}""")["at"]);
        var loop = new Remote();
        // An object that contains itself can be written with SkipLoops, which leaves out the
        // member that closes the circle.
        loop.self = loop;
        Assert.DoesNotContain("self", GeneralJson.Write(loop, JsonOptions.SkipLoops));
    }

    public sealed class Shelf
    {
        public Inner inner = new();
        public List<Inner> list = [];
        public Inner[] array = [];
        public Spot[] spots = [];
        public int[] numbers = [4];
    }

    [Fact]
    public void NeitherKindTakesNullForARecord()
    {
        // Null for a record or an array keeps the initial value, so numbers stays [4], and null
        // entries in a list vanish. An empty {} is an entry of its own with the defaults 7 and 8.
        const string json = """{"inner":null,"list":[null,{"a":1},{}],"array":[{"a":2},null],"spots":[null],"numbers":null}""";
        const string sound =
            """{"inner":{"a":7,"b":8},"list":[{"a":1,"b":8},{"a":7,"b":8}],"array":[{"a":2,"b":8}],"spots":[],"numbers":[4]}""";
        Assert.Equal(sound, FieldJson.Write(FieldJson.Read<Shelf>(json)));
        // Written with FieldJson again, so that one expected text serves both readers.
        Assert.Equal(sound, FieldJson.Write(GeneralJson.Read<Shelf>(json)!));
        // Leniency towards null must not hide a list that is cut off.
        Assert.ThrowsAny<JsonException>(() => GeneralJson.Read<List<Inner>>("[{},"));

        var inUse = new Record { absent = new() }; // declared nullable: an import or a rollback may take it away
        FieldJson.ReadInto("""{"absent":null}""", inUse);
        Assert.Null(inUse.absent);
    }
}
