namespace Vantle.Data;

/// <summary>One text for each name, as a <see cref="DataWrap"/> file in the data folder. Throws for a name with a folder.</summary>
public static partial class BinaryDataSaver
{
    public const string EXTENSION = ".bin";

    public static void Save(string data, string name)
    {
        using var writer = new BinaryWriter(File.Create(DataFiles.PathOf(name + EXTENSION)));
        new DataWrap(data).Write(writer);
    }

    /// <summary>Empty if there is no such file. Throws <see cref="FormatException"/> for a file that holds anything else.</summary>
    public static string Load(string name)
    {
        var path = DataFiles.PathOf(name + EXTENSION);
        if (!File.Exists(path)) return "";
        using var reader = new BinaryReader(File.OpenRead(path));
        return DataWrap.Read(reader).document;
    }

    public static void Delete(string name) => File.Delete(DataFiles.PathOf(name + EXTENSION));
}
