/*
 * Checks that saved data survives bad names, bad files and failed writes. The tests go through
 * three stores: JObjectDB with its JSON backups, KeyValueDB, and the binary files of
 * BinaryDataSaver. A typical test stores something good, attempts something that must fail, and
 * then reads back to see that the good state is untouched. Files go to a temporary folder that
 * Dispose removes.
 */
using System.Text;
using Vantle.Data;
using Vantle.Data.JObject;
using Vantle.Data.KeyValue;

namespace VantleTests;

public sealed class BackupFileTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("backups").FullName;
    private readonly HeadlessApp _app;

    /// <summary>
    /// The data folder lies one level below _root, so a name like ../x would create an entry in
    /// _root, where it can be noticed.
    /// </summary>
    public BackupFileTests() => _app = new(dataFolder: Directory.CreateDirectory(Path.Combine(_root, "data")).FullName);

    public void Dispose()
    {
        // The switch is static and would otherwise stay on for tests that run later.
        KeyValueDB.USE_BINARY = false;
        _app.Dispose();
        Directory.Delete(_root, recursive: true);
    }

    [Theory]
    [InlineData("../x")]
    [InlineData(@"..\x")]
    [InlineData("sub/../../x")]
    [InlineData("C:x")]
    public void NoNameLeadsOutOfTheDataFolder(string name)
    {
        KeyValueDB.USE_BINARY = true;
        Assert.Throws<ArgumentException>(() => JObjectDB.Backup(name));
        Assert.Throws<ArgumentException>(() => BinaryDataSaver.Save("text", name));
        Assert.Throws<ArgumentException>(() => BinaryDataSaver.Load(name));
        Assert.Throws<ArgumentException>(() => BinaryDataSaver.Delete(name));
        Assert.Throws<ArgumentException>(() => KeyValueDB.CreateCollection(name));
        Assert.Throws<FormatException>(() => KeyValueDB.ImportData(Vantle.JsonHelper.ToJson(new[] { new KeyValueSS(name, "[]") })));
        Assert.Equal("[]", KeyValueDB.GetAllData());
        // The data folder is the sole entry, so no refused call has left a file beside it.
        Assert.Single(Directory.GetFileSystemEntries(_root));
    }

    [Fact]
    public void ABackupWithoutAFolderGoesToTheWorkingFolder()
    {
        var before = Environment.CurrentDirectory;
        Environment.CurrentDirectory = _root;
        // The working folder belongs to the whole process, so it is put back even when the backup
        // throws.
        try { KeyValueDB.BackupData("backup.json"); }
        finally { Environment.CurrentDirectory = before; }
        Assert.Equal("[]", File.ReadAllText(Path.Combine(_root, "backup.json")));
    }

    /// <summary>
    /// The rows complete a backup whose first record is valid: two keys that are no collections
    /// here, a null, a list, an object in place of text, a field of the wrong type, and a text that
    /// breaks off.
    /// </summary>
    [Theory]
    [InlineData(""","EnabledLog":"{}"}""")]
    [InlineData(""","JObjectDB":"[]"}""")]
    [InlineData(""","Second":null}""")]
    [InlineData(""","Second":"[]"}""")]
    [InlineData(""","Second":{"days":1}}""")]
    [InlineData(""","Second":"{\"days\":\"many\"}"}""")]
    [InlineData(""","Second":"{\"da""")]
    public void ARecordBackupWithABadEndIsRefusedWhole(string end)
    {
        var first = JObjectDB.CreateCollection("First", new SessionData { days = 4 })!;
        JObjectDB.CreateCollection<SessionData>("Second");
        JObjectDB.Save();
        JObjectDB.Backup("good");
        var stored = Preferences.GetText("First");
        File.WriteAllText(JObjectDB.GetFilePath("bad"), "{\"First\":\"{\\\"days\\\":9}\"" + end);

        Assert.Throws<FormatException>(() => JObjectDB.Restore(JObjectDB.GetFilePath("bad")));
        // The valid First record with 9 days comes before the bad part, yet neither the live
        // object nor the stored text may take it. The whole backup has to be checked before
        // anything is written.
        Assert.Equal((4, stored), (first.days, Preferences.GetText("First")));
        // The change is made in memory alone; restoring must bring 4 back into this same object.
        first.days = 5;
        JObjectDB.Restore(JObjectDB.GetFilePath("good"));
        Assert.Equal(4, first.days);
    }

    [Fact]
    public void ABackupOfAnOlderVersionIsTakenAlsoByANewDevice()
    {
        const string backup = """{"First":"{\"days\":4}","Dropped":"{\"coins\":7}"}""";
        // Nothing is stored yet and no keys are declared, so the records are unknown and refused.
        // Naming them in OwnKeys lets the same text in.
        Assert.Throws<FormatException>(() => JObjectDB.Import(backup));
        JObjectDB.OwnKeys = ["First", "Dropped"];
        JObjectDB.Import(backup);
        Assert.Equal(4, JObjectDB.CreateCollection<SessionData>("First")!.days);

        JObjectDB.OwnKeys = ["First"]; // an update drops a record that this device has stored
        // Dropped is no longer declared but is stored since the first import, which is enough. The
        // 8 tells this import from that one.
        JObjectDB.Import(backup.Replace("7", "8"));
        Assert.Equal(["First", "Dropped"], JObjectDB.GetSavedCollectionKeys());
        Assert.Equal("""{"coins":8}""", Preferences.GetText("Dropped"));
    }

    [Fact]
    public void ABinaryFileKeepsTheLastTextUntilItIsDeleted()
    {
        // The long text goes first, so a shorter one that merely overwrote its beginning would
        // leave a tail. The second text has letters of more than one byte.
        BinaryDataSaver.Save(new string('x', 500), "note");
        BinaryDataSaver.Save("Spieß 串", "note");
        Assert.Equal("Spieß 串", BinaryDataSaver.Load("note"));
        BinaryDataSaver.Delete("note");
        // Deleting a file that is already gone must not throw.
        BinaryDataSaver.Delete("note");
        Assert.Equal("", BinaryDataSaver.Load("note"));
    }

    [Fact]
    public void ABinarySaveThatFailsLeavesTheTextBeforeIt()
    {
        BinaryDataSaver.Save("abc", "note");
        Assert.ThrowsAny<Exception>(() => BinaryDataSaver.Save(null!, "note"));
        Assert.Equal("abc", BinaryDataSaver.Load("note"));
    }

    [Fact]
    public void ABinaryFileThatIsCutShortOrNamesAnotherClassIsEmptyAndKeptAside()
    {
        ExpectError("note.bin");
        BinaryDataSaver.Save("abc", "note");
        var path = Path.Combine(Files.DataFolder, "note.bin");
        var good = File.ReadAllBytes(path);
        // Latin-1 maps each byte to one character and back, so nothing but the class name changes
        // and the length stays the same.
        var foreign = Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(good).Replace("DataWrap", "DataTrap"));
        byte[] endless = [.. good[..^5], 255, 255, 255, 255, 15]; // a text of negative length
        // Tries each cut from 0 bytes to one short of the full length, then the two altered files.
        foreach (var bad in Enumerable.Range(0, good.Length).Select(length => good[..length]).Append(foreign).Append(endless))
        {
            File.WriteAllBytes(path, bad);
            Assert.Equal("", BinaryDataSaver.Load("note"));
            Assert.False(File.Exists(path));
            // The damaged file is moved aside with its bytes unchanged, so its contents can still
            // be examined.
            Assert.Contains(Directory.GetFiles(Files.DataFolder, "*.damaged*"), file => File.ReadAllBytes(file).SequenceEqual(bad));
        }
    }
}
