/*
 * Checks that saved values outlive their session, killed processes, locked or damaged files and
 * folders that cannot be written. Session plays one run of the game on the test's own temporary
 * folder and closes it, so a typical test saves in one session, alters the files while no app has
 * them open, and reads them back in a later one. Hear gathers the errors that the log writes
 * meanwhile, and many tests end by asserting that there were none or exactly one. Helpers at the
 * end save a value, run SQL behind the game's back or block the folder.
 */
using System.Diagnostics;
using System.Text;
using Microsoft.Data.Sqlite;

namespace EngineTests;

public sealed class PreferencesTests : IDisposable
{
    // Players have folders with such names.
    private readonly string _folder = Directory.CreateTempSubdirectory("Nguyễn's #1 &%20").FullName;
    private readonly List<string> _errors = [];

    public PreferencesTests() => Log.Written += Hear;

    /// <summary>
    /// The log outlives the test and would go on calling this object, so the handler must be taken
    /// off. The folder can go because the apps of a test are disposed before it returns.
    /// </summary>
    public void Dispose()
    {
        Log.Written -= Hear;
        Directory.Delete(_folder, recursive: true);
    }

    private void Hear(LogLevel level, string line)
    {
        if (level == LogLevel.Error) _errors.Add(line);
    }

    /// <summary>
    /// Disposing the app does not save by itself: what play sets after its last save is lost,
    /// unless it quits or pauses the app. The app is disposed even when an assertion in play
    /// throws.
    /// </summary>
    private void Session(Action play)
    {
        using var app = new HeadlessApp(dataFolder: _folder);
        play();
    }

    [Fact]
    public void ValuesOutliveTheirSession()
    {
        // Each of these letters takes three bytes in UTF-8, so the text is 900,000 bytes long.
        var story = new string('ở', 300_000);
        Session(() =>
        {
            Preferences.Set("coins", int.MinValue);
            Preferences.Set("rate", .1f);
            Preferences.Set("none", float.NaN);
            Preferences.Set("on", true);
            Preferences.Set("text", story);
            Preferences.Set("gone", 1);
            Preferences.Save();
            Preferences.Delete("gone");
            Preferences.Save();
            // Set without a save: this session reads 5, but the next one must find int.MinValue
            // again.
            Preferences.Set("coins", 5);
            Assert.Equal(5, Preferences.GetInt("coins"));
        });
        using (var app = new HeadlessApp(dataFolder: _folder))
        {
            Assert.Equal(
                new { Int = int.MinValue, Float = .1f, Bool = true },
                new { Int = Preferences.GetInt("coins"), Float = Preferences.GetFloat("rate"), Bool = Preferences.GetBool("on") });
            // Tuples compare their parts with Equals, for which NaN equals NaN; the operator ==
            // would call them different.
            Assert.Equal((story, float.NaN), (Preferences.GetText("text"), Preferences.GetFloat("none")));
            Assert.False(Preferences.Has("gone"));
            Preferences.DeleteAll();
            Preferences.Set("coins", 7);
            // No Save is called for the deletion and the 7; pausing has to store them.
            app.SetPaused(true);
        }
        Session(() => Assert.Equal((7, false), (Preferences.GetInt("coins"), Preferences.Has("text"))));
        Assert.Empty(_errors);
    }

    /// <summary>
    /// Runs this test assembly as a program of its own. With the folder as its only argument
    /// SavingProgram saves without end and prints the number of each round whose save succeeded.
    /// </summary>
    private TestProcess StartSaving() =>
        new(new("dotnet", ["exec", typeof(SavingProgram).Assembly.Location, _folder]) { RedirectStandardOutput = true });

    [Fact]
    public void NothingThatWasSavedIsLostWhenTheProcessIsKilled()
    {
        // Kept across the kills, because each new process goes on from the round it finds stored,
        // so the numbers only grow.
        var confirmed = 0;
        for (var kill = 0; kill < 8; kill++)
        {
            using var process = StartSaving();
            // Each time a little further into a save.
            for (var line = 0; line < 3 + kill; line++) confirmed = int.Parse(process.StandardOutput.ReadLine()!);
            Thread.SpinWait(kill * 20_000);
            process.Kill();
            // Lines printed before the kill still wait in the pipe and count as confirmed too. The
            // last may be cut: no number is skipped, and a shorter one, such as 1 of 12, is
            // smaller and loses to Max.
            while (process.StandardOutput.ReadLine() is { } line)
                if (int.TryParse(line, out var round)) confirmed = Math.Max(confirmed, round);
            process.WaitForExit();
            Session(() =>
            {
                var kept = Preferences.GetInt("first");
                // The kill may fall between a save and its printed line, so one round more than
                // confirmed may be there. The three values must come from the same round, since a
                // save is kept whole or not at all.
                Assert.InRange(kept, confirmed, confirmed + 1);
                Assert.Equal(kept, Preferences.GetInt("last"));
                Assert.StartsWith(kept + "x", Preferences.GetText("text"));
            });
        }
        Assert.Empty(_errors);
    }

    [Fact]
    public void ASecondWindowReadsButNeverOverwrites()
    {
        ExpectError("already open in another window");
        using var process = StartSaving();
        // The first line shows that the other process has the folder open and has saved round 1,
        // on which the range below relies.
        process.StandardOutput.ReadLine();
        Session(() =>
        {
            Assert.InRange(Preferences.GetInt("first"), 1, int.MaxValue);
            Preferences.Set("coins", 1);
            Preferences.Save();
        });
        // The other process must be gone before the last session, which would otherwise be a
        // second window as well and prove nothing about the file.
        process.Kill();
        process.WaitForExit();
        Session(() => Assert.False(Preferences.Has("coins")));
        Assert.Single(_errors);
    }

    [Fact]
    public void AGameThatStartsDuringTheLastSaveOfAnotherWaitsForIt()
    {
        // This run leaves the lock file behind, which FileMode.Open below needs to find.
        using (var first = new HeadlessApp(dataFolder: _folder)) first.Quit();
        // On a slow disk that one keeps its lock for some seconds.
        using var ending = new FileStream(Path.Combine(_folder, "in-use"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // The session below keeps this thread busy, so a timer has to let go of the lock, 2.5
        // seconds later.
        using var end = new Timer(_ => ending.Dispose(), null, 2500, Timeout.Infinite);
        Session(() =>
        {
            Preferences.Set("coins", 1);
            Assert.True(Preferences.Save());
        });
        Assert.Empty(_errors);
    }

    [Fact]
    public void AFileThatAnotherProgramLocksHoldsUpNoFramesAndGetsEverythingLater()
    {
        using (var app = new HeadlessApp(dataFolder: _folder) { SavesBesideFrames = true })
        {
            Assert.True(SaveCoins(1));
            using (var other = new SqliteConnection($"Data Source={DatabasePath};Pooling=False"))
            {
                other.Open();
                // This begins an immediate transaction, which takes SQLite's write lock at once
                // and not only with the first change.
                using var locked = other.BeginTransaction();
                var clock = Stopwatch.StartNew();
                // Each of the 19 saves has to report failure without waiting for the lock; all of
                // them together get one second.
                for (var coins = 2; coins <= 20; coins++) Assert.False(SaveCoins(coins));
                Assert.InRange(clock.Elapsed.TotalSeconds, 0, 1);
            }
            // The transaction and its connection were disposed with the block above, so the lock
            // is free and the flush can write the latest value, 20.
            Assert.True(Preferences.Flush());
        }
        Session(() => Assert.Equal(20, Preferences.GetInt("coins")));
        Assert.Empty(_errors);
    }

    /// <summary>The thread pool draws pictures, for which frames wait.</summary>
    [Fact]
    public void ASlowDiskHoldsUpNeitherSavesNorTheThreadPoolAndGetsEverythingInTheEnd()
    {
        // Four saves for each processor are more than the threads the pool starts with by default,
        // so saves that each held one would use them up.
        var last = 4 * Environment.ProcessorCount;
        using (var app = new HeadlessApp(dataFolder: _folder) { SavesBesideFrames = true })
        {
            app.SlowDisk(seconds: 2);
            var clock = Stopwatch.StartNew();
            for (var coins = 1; coins <= last; coins++) SaveCoins(coins);
            using var isDone = new ManualResetEventSlim();
            // This runs only when the pool has a free thread. If saves held the threads for the 2
            // seconds of the slow disk, the limit of 1.5 would be passed.
            ThreadPool.QueueUserWorkItem(_ => isDone.Set());
            isDone.Wait();
            Assert.InRange(clock.Elapsed.TotalSeconds, 0, 1.5);
            Assert.True(Preferences.Flush());
            Assert.InRange(clock.Elapsed.TotalSeconds, 2, 10); // for the flush under way and one more, however many saves there were
        }
        Session(() => Assert.Equal(last, Preferences.GetInt("coins")));
        Assert.Empty(_errors);
    }

    [Fact]
    public void AFileThatIsLockedWhenTheGameEndsIsWaitedFor()
    {
        ExpectError("Saving failed");
        using (var app = new HeadlessApp(dataFolder: _folder) { SavesBesideFrames = true })
        {
            Assert.True(SaveCoins(1));
            using var other = new SqliteConnection($"Data Source={DatabasePath};Pooling=False");
            other.Open();
            // Not declared with using, because the thread below ends the transaction.
            var locked = other.BeginTransaction();
            Preferences.Set("coins", 2);
            var release = new Thread(() =>
            {
                Thread.Sleep(3000);
                locked.Dispose();
            });
            release.Start();
            // Nothing has saved the 2 yet. Quitting does, and it has to wait about 3 seconds for
            // the lock, which is why another thread releases it.
            app.Quit();
            // The thread still uses the transaction, so it must end before the connection is
            // disposed at the end of the block.
            release.Join();
        }
        Session(() => Assert.Equal(2, Preferences.GetInt("coins")));
    }

    [Fact]
    public void ADamagedFileIsKeptAndTheGameGoesOn()
    {
        ExpectError("The saved data is damaged");
        var file = Path.Combine(_folder, "preferences.db");
        // Question marks are no SQLite header, so nothing can be read from the file. It has to be
        // moved aside whole, and the save goes to a new one.
        File.WriteAllText(file, new string('?', 5000));
        Session(() =>
        {
            Preferences.Set("coins", 3);
            Preferences.Save();
        });
        Session(() => Assert.Equal(3, Preferences.GetInt("coins")));
        Assert.StartsWith("???", File.ReadAllText(Path.Combine(_folder, "preferences.damaged.db")));
        Assert.Single(_errors);
    }

    [Fact]
    public void WithoutAFolderTheGameRunsOnMemory()
    {
        ExpectError("Nothing is saved for now");
        var blocked = Path.Combine(_folder, "file");
        // A file where the folder should be: nothing can be created below it, so values live for
        // this run only.
        File.WriteAllText(blocked, "");
        using var app = new HeadlessApp(dataFolder: blocked);
        Preferences.Set("coins", 3);
        Preferences.Save();
        Assert.Equal(3, Preferences.GetInt("coins"));
        Assert.Single(_errors);
    }

    [Theory]
    [InlineData("write version", 3)]
    [InlineData("column name", 3)]
    [InlineData("file format", 0)]
    public void OneWrongBitNeverEndsSaving(string place, int coinsLeft)
    {
        ExpectError("The saved data is damaged");
        Session(() => SaveCoins(3));
        var bytes = File.ReadAllBytes(DatabasePath);
        // Bytes 18 and 47 lie in SQLite's file header: the write version 2 becomes 6, and the
        // schema's format number gets too high to be read. The third case turns "value)" in the
        // stored table definition into "walue)". Where the rows can still be read the coins stay
        // 3; otherwise GetInt gives 0.
        if (place == "write version") bytes[18] ^= 4;
        else if (place == "file format") bytes[47] ^= 128;
        else bytes[bytes.AsSpan().IndexOf("value)"u8)] ^= 1;
        File.WriteAllBytes(DatabasePath, bytes);
        Session(() =>
        {
            Preferences.Set("level", 2);
            Assert.True(Preferences.Save());
        });
        Session(() => Assert.Equal((coinsLeft, 2), (Preferences.GetInt("coins"), Preferences.GetInt("level"))));
        Assert.True(File.Exists(Path.Combine(_folder, "preferences.damaged.db")));
        Assert.Single(_errors);
    }

    [Fact]
    public void AFileThatWasCutAnywhereIsSavedToAgainAndKeepsWhatIsWhole()
    {
        ExpectError("The saved data is damaged");
        // The number and the angle brackets keep any text from being part of another, so a search
        // in the file's bytes finds the right one. The lengths go from no x to 1800.
        var texts = Enumerable.Range(0, 40).ToDictionary(static i => "text" + i, static i => $"<{i}{new string('x', i % 7 * 300)}>");
        Session(() =>
        {
            foreach (var (key, text) in texts) Preferences.Set(key, text);
            Preferences.Set("long", new string('y', 9000));
            Preferences.Save();
        });
        var whole = File.ReadAllBytes(DatabasePath);
        // Steps of 3001 make the cuts fall at changing places within the pages; the first leaves
        // an empty file.
        for (var length = 0; length < whole.Length; length += 3001)
        {
            File.WriteAllBytes(DatabasePath, whole[..length]);
            Session(() =>
            {
                // A text is expected back whole or as "", never in part: one that ends at byte
                // 7000 is there after the cut at 9003, but not after the one at 6002.
                foreach (var (key, text) in texts)
                    Assert.Equal(IsLeft(text, length) ? text : "", Preferences.GetText(key));
                Preferences.Set("length", length);
                Assert.True(Preferences.Save());
            });
            Session(() => Assert.Equal(length, Preferences.GetInt("length")));
        }

        // Earlier copies are remains of pages that were split.
        bool IsLeft(string text, int length) => whole.AsSpan().LastIndexOf(Encoding.UTF8.GetBytes(text)) + text.Length <= length;
    }

    [Fact]
    public void NoNumberIsReadThatAFileHoldsInPart()
    {
        ExpectError("The saved data is damaged");
        Session(() =>
        {
            // All four bytes of the number differ and none is zero, so one read in part would give
            // another value, such as 0x12340000.
            for (var i = 0; i < 900; i++) Preferences.Set("number" + i, 0x12345678);
            Preferences.Save();
        });
        var whole = File.ReadAllBytes(DatabasePath);
        // SQLite stores the key and right behind it the number, highest byte first. The 9 bytes of
        // the key and 4 of the number end at middle + 13, so the cuts go byte by byte from before
        // the key to one byte past the number.
        var middle = whole.AsSpan().LastIndexOf("number500\x12\x34"u8);
        for (var length = middle; length < middle + 15; length++)
        {
            File.WriteAllBytes(DatabasePath, whole[..length]);
            Session(() =>
            {
                for (var i = 0; i < 900; i++) Assert.Contains(Preferences.GetInt("number" + i), (int[])[0, 0x12345678]);
            });
        }
    }

    /// <summary>Leaves what a killed process does: the coins are in the journal alone.</summary>
    private void SaveThreeCoinsAndCutTheFile()
    {
        byte[] file = [], journal = [];
        Session(() =>
        {
            // Both files are read while the session is open, because closing the last connection
            // moves the journal's pages into the file and deletes the journal.
            SaveCoins(3);
            file = OpenFile.Read(DatabasePath);
            journal = OpenFile.Read(DatabasePath + "-wal");
        });
        // The last page loses its final 1000 bytes, while the journal put back beside it still
        // holds that page whole.
        File.WriteAllBytes(DatabasePath, file[..^1000]);
        File.WriteAllBytes(DatabasePath + "-wal", journal);
    }

    [Fact]
    public void APageThatIsCutInTheFileButWholeInTheJournalIsNoDamage()
    {
        SaveThreeCoinsAndCutTheFile();
        // Tuple parts are evaluated from left to right, so the old 3 is read before the 4 is
        // saved.
        Session(() => Assert.Equal((3, true), (Preferences.GetInt("coins"), SaveCoins(4))));
        Session(() => Assert.Equal(4, Preferences.GetInt("coins")));
        Assert.Empty(_errors);
    }

    [Fact]
    public void AJournalOfOtherPagesDoesNotMakeACutTextWhole()
    {
        ExpectError("The saved data is damaged");
        Session(() =>
        {
            Preferences.Set("long", new string('y', 9000));
            SaveCoins(1);
        });
        // The text went into the file when the first session closed. The journal of this second
        // one holds the page of the coins, not the pages of the text, and so cannot mend them.
        SaveThreeCoinsAndCutTheFile();
        for (var start = 0; start < 2; start++) // the text is that of the copy
            Session(() => Assert.Equal((3, new string('y', 9000)), (Preferences.GetInt("coins"), Preferences.GetText("long"))));
    }

    [Fact]
    public void WhatADamagedFileLostComesFromTheCopyOfTheLastGoodStart()
    {
        ExpectError("The saved data is damaged");
        var older = new string('o', 9000);
        var newer = new string('n', 9000);
        Session(() =>
        {
            Preferences.Set("cut", "Bob\ud83d"); // half a letter, as a name may end that was cut
            SaveText(older);
        });
        Session(() =>
        {
            SaveCoins(1); // the first save of a run is followed by the copy
            SaveText(newer);
            SaveCoins(2);
        });
        Assert.Empty(_errors);
        // Every file of the folder is remembered, the copy included, so that each check can begin
        // from the same state.
        var folder = Directory.GetFiles(_folder).ToDictionary(static file => file, File.ReadAllBytes);
        var file = folder[DatabasePath];
        var text = file.AsSpan().LastIndexOf("nnnn"u8);
        // The key is followed directly by its value, and the byte before it ends the record's
        // header with the type of that value. SQLite gives a text of 9000 bytes the type 2 × 9000
        // + 13 = 18013; one bit less, 18012, means 9000 bytes of binary data.
        var key = file.AsSpan().LastIndexOf("longnnnn"u8);

        // The copy holds 1 and the older text. A result of (1, older) comes from it alone, while
        // (2, older) shows that rows still readable in the damaged file are preferred and only the
        // lost text is taken from the copy.
        Check("four wrong bytes at the beginning", (1, older), [.. "????"u8, .. file[4..]]);
        Check("half of it", (2, older), file[..(file.Length / 2)]);
        Check("empty", (1, older), []);
        Check("gone", (1, older), null);
        Check("zeros in a text", (2, older), [.. file[..(text - 8)], 0, 0, 0, 0, .. file[(text - 4)..]]);
        Check("bytes that are no letters", (2, older), [.. file[..(text - 8)], 0xff, 0xfe, .. file[(text - 6)..]]);
        Check("a wrong letter in a key", (2, older), [.. file[..key], (byte)'m', .. file[(key + 1)..]]);
        Check("a wrong bit in a text's type", (2, older), [.. file[..(key - 1)], (byte)(file[key - 1] ^ 1), .. file[key..]]);

        void Check(string damage, (int, string) expected, byte[]? left)
        {
            // Earlier checks leave repaired, damaged and copied files behind, which would change
            // the outcome of this one.
            foreach (var path in Directory.GetFiles(_folder)) File.Delete(path);
            foreach (var (path, bytes) in folder) File.WriteAllBytes(path, bytes);
            if (left == null) File.Delete(DatabasePath);
            else File.WriteAllBytes(DatabasePath, left);
            // The first start repairs; the next two show that the result was stored and that the
            // file takes further saves.
            for (var start = 0; start < 3; start++)
                Session(() =>
                {
                    // The damage stands on both sides only so that a failure message names the
                    // case.
                    Assert.Equal((damage, expected), (damage, (Preferences.GetInt("coins"), Preferences.GetText("long"))));
                    Preferences.Set("start", start);
                    Assert.True(Preferences.Save());
                });
        }

        static void SaveText(string text)
        {
            Preferences.Set("long", text);
            Preferences.Save();
        }
    }

    /// <summary>On a slow disk it has no bytes for some seconds.</summary>
    [Fact]
    public void AFileThatWasStillBeingMadeWhenTheGameWasKilledIsNotDamaged()
    {
        File.WriteAllText(DatabasePath, "");
        // An empty file beside a journal of zeros is what a first save leaves when it is cut
        // short. There were no values yet, so nothing may be reported as lost.
        File.WriteAllBytes(DatabasePath + "-journal", new byte[512]);
        Session(() => Assert.False(Preferences.HasUntoldDamage));
        Assert.Empty(_errors);
    }

    [Fact]
    public void NothingThatWasDeletedComesBackFromTheCopy()
    {
        ExpectError("The saved data is damaged");
        Session(() =>
        {
            Preferences.Set("friend", "Bob");
            SaveCoins(3);
        });
        Session(() =>
        {
            // The copy follows the first save of this run and so still holds the friend. Deleting
            // it afterwards has to reach the copy too, or the emptied file would be restored with
            // it.
            SaveCoins(4);
            Preferences.Delete("friend");
            Preferences.Save();
        });
        File.WriteAllText(DatabasePath, "");
        Session(() =>
        {
            Assert.Equal((4, false), (Preferences.GetInt("coins"), Preferences.Has("friend")));
            Preferences.DeleteAll();
            Preferences.Save();
        });
        Session(() => Assert.False(Preferences.Has("coins")));
        Assert.Single(_errors);
    }

    [Fact]
    public void ACopyThatCannotBeMadeDisturbsNothing()
    {
        Session(() => SaveCoins(3));
        // A folder in the place of the copy makes every attempt to write or replace it fail.
        var obstacle = Directory.CreateDirectory(DatabasePath + ".copy");
        Session(() => Assert.True(SaveCoins(4)));
        Session(() =>
        {
            Assert.Equal((4, true), (Preferences.GetInt("coins"), SaveCoins(5)));
            Preferences.Delete("coins"); // which would delete the copy too
            Assert.True(Preferences.Save());
        });
        Assert.Empty(obstacle.GetFiles());
        Assert.Empty(_errors);
    }

    /// <summary>Long texts lie scattered over pages, so that a hole may be in the middle of one, or take its whole last page.</summary>
    [Fact]
    public void WhereverAFileIsCutBesideItsJournalNoTextComesBackWithAHole()
    {
        ExpectError("The saved data is damaged");
        var texts = new Dictionary<string, string>();
        byte[] file = [], journal = [];
        for (var round = 0; round < 6; round++)
            Session(() =>
            {
                for (var i = round; i < 30; i += round + 1)
                {
                    // Each round rewrites fewer texts with another letter and length: for round 1
                    // and i = 3, 122 % 16 = 10 gives 9000 times b. The dictionary keeps the newest
                    // text of each key, and file and journal are those of the last round.
                    var text = texts["text" + i] = $"<{new string((char)('a' + round), (i * 37 + round * 11) % 16 * 900)}>";
                    Preferences.Set("text" + i, text);
                }
                SaveCoins(round);
                file = OpenFile.Read(DatabasePath);
                journal = OpenFile.Read(DatabasePath + "-wal");
            });
        // A step is one page of 4096 bytes and 1024 more, so that the cut moves on within its page
        // each time: 4096, 9216, 14336.
        for (var length = 4096; length < file.Length; length += 5120)
        {
            File.WriteAllBytes(DatabasePath, file[..length]);
            File.WriteAllBytes(DatabasePath + "-wal", journal);
            Session(() => Assert.All(texts, static text => Assert.Contains(Preferences.GetText(text.Key), (string[])["", text.Value])));
        }
    }

    /// <summary>Earlier versions stored the zeros that some servers leave at the end of a text.</summary>
    [Fact]
    public void ZerosAreDroppedFromTextsSoThatAFileWhichHoldsOneIsRepairedForGood()
    {
        ExpectError("The saved data is damaged");
        Session(() => SaveCoins(3));
        // Written past Preferences, whose Set drops zeros and so could not store such a text.
        RunOnFile("INSERT INTO preference VALUES ('alias', 'Bob' || char(0))");
        for (var start = 0; start < 3; start++)
            Session(() =>
            {
                // The first start takes the text for damage and gives "", but keeps the coins. It
                // then stores the name without its zeros, so later starts read Bob and report
                // nothing more.
                Assert.Equal((3, start > 0 ? "Bob" : ""), (Preferences.GetInt("coins"), Preferences.GetText("alias")));
                Preferences.Set("alias", "\0Bob\0");
                Assert.True(Preferences.Save());
            });
        Assert.Single(_errors);
    }

    [Fact]
    public void AFileThatIsDamagedWhileTheGameRunsIsRepairedOnce()
    {
        ExpectError("The saved data is damaged");
        Session(() =>
        {
            Preferences.Set("alias", "Bob\0");
            SaveCoins(3);
            // The table vanishes under the open session. The next save must notice, make a new
            // file and write all values, not just the changed coins: the alias has to be there at
            // the next start.
            RunOnFile("DROP TABLE preference");
            Assert.True(SaveCoins(4));
        });
        Session(() => Assert.Equal(("Bob", 4), (Preferences.GetText("alias"), Preferences.GetInt("coins"))));
        Assert.Single(_errors);
    }

    private void RunOnFile(string sql)
    {
        // Without pooling, disposing the connection really closes the file, so it holds nothing up
        // afterwards.
        using var other = new SqliteConnection($"Data Source={DatabasePath};Pooling=False");
        other.Open();
        using var command = other.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    /// <summary>A repair has a new file ready before it moves the damaged one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARepairThatWasKilledIsFinishedByTheNextStart(bool hadMovedTheDamagedFile)
    {
        Session(() => SaveCoins(3));
        // The good data now lies only under the name of the repaired file. With question marks in
        // the old place the start has to move those aside first; otherwise there is nothing to
        // keep as damaged.
        File.Move(DatabasePath, Path.Combine(_folder, "preferences.repaired.db"));
        if (!hadMovedTheDamagedFile) File.WriteAllText(DatabasePath, new string('?', 5000));
        for (var start = 0; start < 2; start++) Session(() => Assert.Equal(3, Preferences.GetInt("coins")));
        Assert.Equal(!hadMovedTheDamagedFile, File.Exists(Path.Combine(_folder, "preferences.damaged.db")));
        Assert.Empty(_errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFolderThatCannotBeWrittenShowsItsGameAndSavesOnceItCan(bool killed)
    {
        ExpectError("Nothing is saved for now");
        Session(() =>
        {
            SaveCoins(3);
            // Copied while the session runs, since closing it would empty the journal into the
            // file.
            File.Copy(DatabasePath, DatabasePath + ".copy");
            File.Copy(DatabasePath + "-wal", DatabasePath + "-wal.copy");
        });
        if (killed) // the last saves are still in the journal
        {
            File.Move(DatabasePath + ".copy", DatabasePath, overwrite: true);
            File.Move(DatabasePath + "-wal.copy", DatabasePath + "-wal");
        }
        var obstacle = BlockWriting();
        Session(() =>
        {
            Assert.Equal((3, true), (Preferences.GetInt("coins"), Preferences.IsFailing));
            Assert.False(SaveCoins(4));
            obstacle.Delete();
            // Nothing is set or saved again after the obstacle is gone, so the store has to try
            // once more by itself.
            Assert.True(SpinWait.SpinUntil(static () => !Preferences.IsFailing, 10_000));
        });
        Session(() => Assert.Equal(4, Preferences.GetInt("coins")));
        Assert.Single(_errors);
    }

    /// <summary>Whoever opens the journal for itself alone keeps the store from flushing it, and not from writing.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatTheDiskRefusedToKeepIsWrittenAnewWithoutAnotherChange(bool isPayment)
    {
        // Elsewhere than on Windows FileShare.None is a lock that stops only those who ask for it,
        // so SQLite can still write to the journal.
        if (OperatingSystem.IsWindows()) return;
        ExpectError("The disk may not keep what was saved");
        Session(() =>
        {
            using var journal = new FileStream(DatabasePath + "-wal", FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            Preferences.Set("coins", 3);
            if (isPayment)
            {
                Assert.False(Preferences.Flush());
                // The journal is still held here and no value has changed; the second flush has to
                // write the 3 again in a way that succeeds.
                Assert.True(Preferences.Flush());
                return;
            }
            Preferences.Save();
            // The result is not asserted: this only gives the failure time to show. What counts is
            // that it passes by itself.
            SpinWait.SpinUntil(static () => Preferences.IsFailing, 10_000);
            Assert.True(SpinWait.SpinUntil(static () => !Preferences.IsFailing, 10_000));
        });
        Assert.Single(_errors);
    }

    /// <summary>A pipe in the place of the file that holds the shared memory gives the error of such a drive.</summary>
    [Fact]
    public void ADriveThatCannotShareMemoryIsSavedToAllTheSame()
    {
        if (OperatingSystem.IsWindows()) return;
        Process.Start("mkfifo", [DatabasePath + "-shm"]).WaitForExit();
        Session(() => Assert.True(SaveCoins(3)));
        Session(() => Assert.Equal((3, true), (Preferences.GetInt("coins"), SaveCoins(4))));
        Assert.Empty(_errors);
    }

    [Fact]
    public void AGameBegunWithoutTheOldValuesNeverWritesOverThem()
    {
        ExpectError("Nothing is saved for now");
        Session(() => SaveCoins(3));
        File.Move(DatabasePath, DatabasePath + ".away");
        var obstacle = BlockWriting();
        Session(() =>
        {
            // The old file returns while the game runs without its values. A save now would
            // replace the 3 with a 0, so it has to be refused, although nothing blocks the folder
            // any more.
            File.Move(DatabasePath + ".away", DatabasePath);
            obstacle.Delete();
            Assert.False(SaveCoins(0));
        });
        Session(() => Assert.Equal(3, Preferences.GetInt("coins")));
    }

    /// <summary>While others may read the file too, Windows opens it for reading only.</summary>
    [Theory]
    [InlineData(FileShare.None)]
    [InlineData(FileShare.Read)]
    public void AScannerThatReadsTheFileAtTheStartKeepsNothingFromBeingSaved(FileShare share)
    {
        AllowErrors("Saving failed");
        Session(() => SaveCoins(3));
        using var scanner = new FileStream(DatabasePath, FileMode.Open, FileAccess.Read, share);
        using var end = new Timer(_ => scanner.Dispose(), null, 2000, Timeout.Infinite);
        Session(() =>
        {
            Assert.Equal(3, Preferences.GetInt("coins"));
            // This may fail while the scanner still has the file, so the result is ignored and the
            // next line waits until the store has caught up.
            SaveCoins(4);
            Assert.True(SpinWait.SpinUntil(static () => !Preferences.IsFailing, 10_000));
        });
        Session(() => Assert.Equal(4, Preferences.GetInt("coins")));
    }

    private string DatabasePath => Path.Combine(_folder, "preferences.db");

    private static bool SaveCoins(int coins)
    {
        Preferences.Set("coins", coins);
        return Preferences.Save();
    }

    /// <summary>A folder in the place of the lock file: unlike missing rights, that also stops an administrator.</summary>
    private DirectoryInfo BlockWriting()
    {
        var lockFile = Path.Combine(_folder, "in-use");
        File.Delete(lockFile);
        return Directory.CreateDirectory(lockFile);
    }
}
