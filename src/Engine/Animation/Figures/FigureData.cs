namespace Engine;

/// <summary>A jointed figure from <c>assets/figures</c>: its parts, looks and named animations, shared by all that show it.</summary>
public sealed class FigureData
{
    private static readonly Dictionary<string, FigureData?> s_known = [];
    internal readonly FigurePart[] Parts;
    internal readonly FigureAnimation[] Animations;
    private readonly List<FigureFile.Skin> _skins;

    /// <summary>The cached figure of this name. Null, with one logged error, when its file is missing or unreadable.</summary>
    public static FigureData? Get(string name)
    {
        if (s_known.TryGetValue(name, out var known)) return known;
        FigureData? data = null;
        try
        {
            if (Assets.LoadText("figures/" + name) is { } json) data = new(name, FieldJson.Read<FigureFile>(json));
            else Log.Error($"There is no figure \"{name}\"");
        }
        catch (Exception error) { Log.Error($"Figure {name}: {error.Message}"); }
        return s_known[name] = data;
    }

    private FigureData(string name, FigureFile file)
    {
        Name = name;
        Size = new(file.size[0], file.size[1]);
        _skins = file.skins;
        var index = new Dictionary<string, int>();
        foreach (var part in file.parts) index.Add(part.name, index.Count);
        Parts = [.. file.parts.Select(p => new FigurePart(p, p.parent.Length == 0 ? -1 : IndexOf(p.parent)))];
        Animations = [.. file.animations.Select(a => new FigureAnimation(a, IndexOf))];

        int IndexOf(string part) => index.TryGetValue(part, out var i) ? i : throw new FormatException($"there is no part \"{part}\"");
    }

    public string Name { get; }
    /// <summary>The size of the drawing area that all parts share, in picture units.</summary>
    public Vector2 Size { get; }
    /// <summary>The names of the animations, in the order of the file.</summary>
    public IEnumerable<string> AnimationNames => Animations.Select(static a => a.Name);

    public bool HasAnimation(string name) => Find(name) != null;
    public bool HasSkin(string name) => _skins.Exists(s => s.name == name);
    /// <summary>The length of an animation in seconds; 0 for an unknown one.</summary>
    public float DurationOf(string animation) => Find(animation)?.Length ?? 0;

    internal FigureAnimation? Find(string name)
    {
        foreach (var animation in Animations)
            if (animation.Name == name || animation.OtherNames.Contains(name)) return animation;
        return null;
    }

    /// <summary>The sprites of each part in this skin.</summary>
    internal Sprite[][] PicturesIn(string skin)
    {
        var look = _skins.Find(s => s.name == skin);
        return [.. Parts.Select(p =>
            p.Art.Select(a => Art.Get(look != null && a.StartsWith(look.replace) ? look.by + a[look.replace.Length..] : a)).ToArray())];
    }
}

/// <summary>A part of a figure in its rest pose.</summary>
internal sealed class FigurePart(FigureFile.Part file, int parent)
{
    public readonly int Parent = parent;
    public readonly string[] Art = file.art;
    public readonly Vector2 At = new(file.at[0], file.at[1]), Joint = new(file.joint[0], file.joint[1]);
    public readonly PartPose Rest = new() { Angle = file.angle, ScaleX = file.scale, ScaleY = file.scale, Alpha = file.alpha };
}

internal struct PartPose
{
    public float X, Y, Angle, ScaleX, ScaleY, Alpha;
    public int Picture;
}
