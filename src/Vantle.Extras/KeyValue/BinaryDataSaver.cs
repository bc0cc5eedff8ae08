namespace Vantle.Data;

/// <summary>One text for each name, as a <see cref="DataWrap"/> file in the data folder. Throws for a name with a folder.</summary>
public static class BinaryDataSaver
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

    /// <summary>
    /// The one object in a file, in the format MS-NRBF. Its few records are written and matched by hand: a general reader of that format
    /// would create whatever types a file names.
    /// </summary>
    [Serializable]
    public sealed class DataWrap(string text)
    {
        private const string Library = "Vantle, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
        private const byte MessageEnd = 11;

        public string document = text;

        public DataWrap() : this("") { }

        /// <summary>The stream's header (root object 1, no headers, version 1.0), and the start of library 2.</summary>
        private static ReadOnlySpan<byte> BeforeLibrary => [0, 1, 0, 0, 0, 255, 255, 255, 255, 1, 0, 0, 0, 0, 0, 0, 0, 12, 2, 0, 0, 0];
        /// <summary>The start of object 1, a class with its members and their types.</summary>
        private static ReadOnlySpan<byte> BeforeClass => [5, 1, 0, 0, 0];
        /// <summary>The number of members.</summary>
        private static ReadOnlySpan<byte> BeforeMember => [1, 0, 0, 0];
        /// <summary>The member's type (string), the class's library, and the start of object 3, a string.</summary>
        private static ReadOnlySpan<byte> BeforeDocument => [1, 2, 0, 0, 0, 6, 3, 0, 0, 0];

        internal void Write(BinaryWriter writer)
        {
            WriteText(writer, BeforeLibrary, Library);
            WriteText(writer, BeforeClass, typeof(DataWrap).FullName!);
            WriteText(writer, BeforeMember, nameof(document));
            WriteText(writer, BeforeDocument, document);
            writer.Write(MessageEnd);
        }

        internal static DataWrap Read(BinaryReader reader)
        {
            try
            {
                ReadText(reader, BeforeLibrary); // its name and version do not matter
                Require(ReadText(reader, BeforeClass) == typeof(DataWrap).FullName);
                Require(ReadText(reader, BeforeMember) == nameof(document));
                var wrap = new DataWrap(ReadText(reader, BeforeDocument));
                Require(reader.ReadByte() == MessageEnd);
                return wrap;
            }
            catch (IOException error) // it ends too early, or a text has a length below 0
            {
                throw new FormatException("The file is damaged", error);
            }
        }

        private static void WriteText(BinaryWriter writer, ReadOnlySpan<byte> before, string text)
        {
            writer.Write(before);
            writer.Write(text);
        }

        private static string ReadText(BinaryReader reader, ReadOnlySpan<byte> before)
        {
            Require(before.SequenceEqual(reader.ReadBytes(before.Length)));
            return reader.ReadString();
        }

        private static void Require(bool isAsExpected)
        {
            if (!isAsExpected) throw new FormatException("The file does not hold one saved text");
        }
    }
}
