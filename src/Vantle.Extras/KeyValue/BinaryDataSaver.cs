namespace Vantle.Data;

/// <summary>One text for each name, as a <see cref="DataWrap"/> file in the data folder. Throws for a name with a folder.</summary>
public static partial class BinaryDataSaver
{
    public const string EXTENSION = ".bin";

    public static void Save(string data, string name)
    {
        using var content = new MemoryStream();
        using (var writer = new BinaryWriter(content)) new DataWrap(data).Write(writer);
        Files.Replace(DataFiles.PathOf(name + EXTENSION), content.ToArray());
    }

    /// <summary>
    /// Empty if there is no such file. One that holds anything else counts as empty, too: it is logged, and kept as "name.bin.damaged".
    /// </summary>
    public static string Load(string name)
    {
        var path = DataFiles.PathOf(name + EXTENSION);
        if (!File.Exists(path)) return "";
        try
        {
            using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
            return DataWrap.Read(reader).document;
        }
        catch (FormatException error)
        {
            Log.Exception(error, Path.GetFileName(path));
            File.Move(path, Files.FreeName(path + ".damaged"));
            return "";
        }
    }

    public static void Delete(string name) => File.Delete(DataFiles.PathOf(name + EXTENSION));
}
