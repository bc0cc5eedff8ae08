namespace Vantle.Data;

/// <summary>One text for each name, as a length and UTF-8 bytes in the data folder. Throws for a name with a folder in it.</summary>
public static class BinaryDataSaver
{
    public const string EXTENSION = ".bin";

    public static void Save(string data, string name)
    {
        using var writer = new BinaryWriter(File.Create(DataFiles.PathOf(name + EXTENSION)));
        writer.Write(data);
    }

    /// <summary>Empty if there is no such file.</summary>
    public static string Load(string name)
    {
        var path = DataFiles.PathOf(name + EXTENSION);
        if (!File.Exists(path)) return "";
        using var reader = new BinaryReader(File.OpenRead(path));
        return reader.ReadString();
    }

    public static void Delete(string name) => File.Delete(DataFiles.PathOf(name + EXTENSION));
}
