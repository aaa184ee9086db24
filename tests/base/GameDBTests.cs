/*
 * Runs the saved-game store against real SQLite files. Each test has a folder of its own with a
 * freshly written shipped file, and the career lives in DB/game.db beside it. Most tests save
 * through a store, then harm, move or lock the files from outside, and open again or call CatchUp
 * to see what is left. Files.Saving is called at moments of a write, so a test can count them,
 * copy files or throw there. It is static, as is Files.Data, so these tests cannot run side by
 * side.
 */
using System.Runtime.InteropServices;
using Bake;
using Microsoft.Data.Sqlite;

namespace Tests;

public sealed class GameDBTests : IDisposable
{
    /// <summary>
    /// Baked once and written out anew for each test, since some tests change the shipped file.
    /// Single throws if the baker offers more than one job.
    /// </summary>
    static readonly byte[] shippedBytes = new DatabaseBaker()
        .Jobs(new Content(Files.Root))
        .Single()
        .Make();

    // A player may be called O'Neill.
    readonly string root = Directory.CreateTempSubdirectory("hemline-o'db-").FullName;

    string Shipped => Path.Combine(root, "shipped.db");
    string Folder => Path.Combine(root, "DB");
    /// <summary>
    /// This name hides System.IO.File within the class, which is why that one is written out in
    /// full.
    /// </summary>
    string File => Path.Combine(Folder, "game.db");

    public GameDBTests()
    {
        Files.Data = root;
        System.IO.File.WriteAllBytes(Shipped, shippedBytes);
    }

    public void Dispose() => Directory.Delete(root, true);

    /// <summary>
    /// A small record to save. The list gives a reader something that can fail after cash has
    /// already been read.
    /// </summary>
    class Purse : IStateData
    {
        public int cash;
        public List<string> notes = [];

        public virtual string GetStateName() => "currencyState";

        public string ToLogString() => $"{cash}";

        /// <summary>
        /// A shallow copy: the clone shares its notes list with the source.
        /// </summary>
        public object Clone() => MemberwiseClone();
    }

    /// <summary>
    /// The same fields under another key, so a test can see whether two records were kept, lost or
    /// restored apart from each other.
    /// </summary>
    sealed class Bag : Purse
    {
        public override string GetStateName() => "inventoryState";
    }

    GameDB Open() => new(Folder, Shipped);

    /// <summary>
    /// Reads through a store of its own, so the sum comes from the disk and not from a store that
    /// the test still holds open. It gives -1 for a missing record, as 0 is a possible sum.
    /// </summary>
    int Cash()
    {
        using var db = Open();
        return db.LoadState<Purse>()?.cash ?? -1;
    }

    /// <summary>
    /// Opens, saves and closes again. The note holds both kinds of quotes, because an apostrophe
    /// could end a text in SQL and a double quote one in JSON.
    /// </summary>
    void Save(int cash)
    {
        using var db = Open();
        Assert.True(
            db.UpdateState(
                "currencyState",
                Json.Write(new Purse { cash = cash, notes = ["it's \"new\""] })
            )
        );
    }

    [Fact]
    public void Shared_rows_are_written_with_the_states_of_their_change_or_not_at_all()
    {
        Save(1);
        Run(
            File,
            "CREATE TABLE box_state (box_state_id TEXT, box_state_data TEXT, box_state_sync INTEGER DEFAULT 0)"
        );
        using var db = Open();
        int moments = 0;
        Files.Saving = () => moments++;

        // The action fails after both rows were handed over. No moment of saving has been reached
        // by then, so Together must hold its writes back until the action has ended.
        Assert.Throws<IOException>(() =>
            db.Together(() => Pay("lost", () => throw new IOException()))
        );
        Assert.Equal(0, moments);
        db.Together(() => Pay("kept", () => { }));

        Assert.Equal(3, moments); // before, inside and after one transaction
        using var file = DatabaseFile.Open(File);
        Assert.Equal(
            [
                ["kept"],
            ],
            file.Rows("SELECT box_state_id FROM box_state")
        );
        Assert.Equal(2, db.LoadState<Purse>()!.cash);

        void Pay(string box, Action then)
        {
            db.SaveSharedState("box_state", box, "{}");
            db.UpdateState("currencyState", Json.Write(new Purse { cash = 2 }));
            then();
        }
    }

    /// <summary>
    /// The hook refuses all rows first; later the file itself has trouble with level_state alone. A
    /// dropped table cannot take its row, while one whose root points at an index page can be
    /// mended. Either way the event rows must arrive and IsBehind must end false.
    /// </summary>
    [Theory]
    [InlineData("DROP TABLE level_state", false)]
    [InlineData(
        "PRAGMA writable_schema = ON; UPDATE sqlite_master SET rootpage = (SELECT max(rootpage) FROM sqlite_master WHERE type = 'index') WHERE name = 'level_state'; PRAGMA schema_version = 999",
        true
    )]
    public void Shared_rows_that_the_file_refuses_are_tried_again_and_a_hopeless_one_holds_up_nothing(
        string damage,
        bool canBeMended
    )
    {
        Save(1);
        using var db = Open();
        Run(File, damage);
        Files.Saving = static () => throw new SqliteException("disk full", 13);
        // Both scores have the same key, so the later replaces the earlier while they wait: the
        // row ends as 2, beside the 3 of the ball.
        foreach (int score in (int[])[1, 2])
            Assert.False(db.SaveSharedState("event_state", "gala", $"{score}"));
        Assert.False(db.SaveSharedState("level_state", "lost", "{}"));
        Assert.False(db.SaveSharedState("event_state", "ball", "3"));
        Assert.True(db.IsBehind);

        Files.Saving = null;
        db.CatchUp();

        Assert.False(db.IsBehind);
        Assert.Equal(["2", "3"], SharedRows("event_state"));
        if (canBeMended)
            Assert.Equal(["{}"], SharedRows("level_state"));
        Assert.True(db.UpdateState("currencyState", "{\"cash\":2}"));
    }

    /// <summary>
    /// The data column is named after its table, as in event_state_data. The query asks for no
    /// order, so the rows come as SQLite walks the table.
    /// </summary>
    string[] SharedRows(string table)
    {
        using var connection = DatabaseFile.Open(File);
        return [.. connection.Rows($"SELECT {table}_data FROM {table}").Select(row => row[0])];
    }

    /// <summary>
    /// Uses a connection of its own that closes at once, so an open store meets the change as if
    /// another program had made it.
    /// </summary>
    static void Run(string file, string statement)
    {
        using var connection = DatabaseFile.Open(file);
        connection.Run(statement);
    }

    [Fact]
    public void A_newer_shipped_file_brings_its_settings_and_keeps_the_career()
    {
        Save(250);
        // Raises the version so that the next opening finds a shipped file newer than the career's
        // own.
        Run(Shipped, "UPDATE db_version SET db_version_version = db_version_version + 1");
        Run(Shipped, "INSERT INTO general_parameter_config VALUES ('Fresh', '{\"id\":\"Fresh\"}')");

        using var db = Open();
        // Windows has no such file modes, and the call would throw there.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(
                UnixFileMode.UserRead | UnixFileMode.UserWrite,
                System.IO.File.GetUnixFileMode(File + "-wal") // it may hold the key to an account
            );
        Assert.Equal(250, db.LoadState<Purse>()!.cash);
        Assert.Equal("it's \"new\"", db.LoadState<Purse>()!.notes.Single());
        Assert.Contains(db.LoadConfig<GeneralParameterConfigData>(), p => p.id == "Fresh");
        Assert.Equal(DatabaseFile.Version(Shipped), DatabaseFile.Version(File));
    }

    /// <summary>
    /// The text stays valid JSON in a sound database, but notes is a number where a list belongs.
    /// As cash comes first, a reader meets the 9 before it fails.
    /// </summary>
    void Spoil(string file) =>
        Run(
            file,
            "UPDATE state SET state_data = '{\"cash\":9,\"notes\":7}' WHERE state_id = 'currencyState'"
        );

    /// <summary>tools/damage hurts single files of the whole game; these are the cases beyond it.</summary>
    [Theory]
    [InlineData("edited", null, 7, 1)]
    [InlineData("older copy", null, 250, 1)]
    [InlineData("reset", null, 0, 0)]
    [InlineData("no row", null, 0, 1)]
    [InlineData("record", Recovery.Restored, 250, 1)]
    [InlineData("empty record", Recovery.Restored, 250, 1)]
    [InlineData("header", Recovery.Restored, 250, 1)]
    [InlineData("record and spare", Recovery.Lost, 0, 1)]
    [InlineData("file and spare", Recovery.Lost, 0, 0)]
    public void Only_damage_is_told_and_only_once(string what, Recovery? told, int cash, int bag)
    {
        Save(250);
        using (var db = Open())
            db.UpdateState("inventoryState", "{\"cash\":1}");
        if (what == "edited")
            Run(File, "UPDATE state SET state_data = replace(state_data, '250', '7')");
        if (what == "older copy")
        {
            // The copy is taken while no store is open and holds 250 and 1. Put back after a later
            // save of 7, it must be taken as it is, with no word of damage.
            byte[] copy = System.IO.File.ReadAllBytes(File);
            using (var db = Open())
            {
                db.UpdateState("currencyState", "{\"cash\":7}");
                // Stays set until the block has ended, so it refuses this save and also what the
                // store tries to write while closing.
                Files.Saving = static () => throw new SqliteException("disk error", 10);
                db.UpdateState("inventoryState", "{\"cash\":8}");
            }
            Files.Saving = null;
            System.IO.File.WriteAllBytes(File, copy); // a journal that the refused close left would go over it
        }
        if (what == "reset")
            Directory.Delete(Folder, true);
        if (what == "no row")
            Run(File, "DELETE FROM state WHERE state_id = 'currencyState'");
        // The steps go by how a case's name begins and ends. "record and spare" spoils the record
        // here and loses the spare below, so nothing is left to restore from; "record" alone still
        // has the spare.
        if (what.StartsWith("record"))
            Spoil(File);
        if (what == "empty record")
            Run(File, "UPDATE state SET state_data = '' WHERE state_id = 'currencyState'");
        if (what == "header")
            FlipBitOfByte(18); // "this file may only be read"
        if (what.StartsWith("file"))
            System.IO.File.WriteAllText(File, "no database, but long enough to look like one");
        if (what.EndsWith("spare"))
            System.IO.File.Delete(Path.Combine(Folder, "game.spare.db"));
        bool isRead = false;
        // Read only where damage is expected: after "reset" there is no file, and reading it would
        // throw.
        byte[]? before = told is null ? null : System.IO.File.ReadAllBytes(File);

        // Three openings in a row. The first ends without ForgetDamage, so the second must tell of
        // the damage again; the second forgets it, so the third is silent. The sums must be the
        // same in all three.
        foreach (var expected in (Recovery?[])[told, told, null])
        {
            using var db = new GameDB(Folder, Shipped, records: [new Purse(), new Bag()]);
            // Damage is looked at before any record is loaded, so the store must have found it
            // while opening.
            Assert.Equal(
                (expected, cash, bag),
                (db.Damage?.Recovery, db.LoadState<Purse>()!.cash, db.LoadState<Bag>()!.cash)
            );
            // Kept names a file that holds the damaged database byte for byte, also on the second
            // opening.
            if (db.Damage is { } damage)
                Assert.Equal(before, System.IO.File.ReadAllBytes(damage.Kept!));
            if (isRead)
                db.ForgetDamage();
            isRead = true; // the first run ended before the player had read of it
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_the_disk_spoils_during_the_game_is_whole_again_after_it(bool isOnlyOneText)
    {
        IStateData[] records = [new Purse(), new Bag()];
        using (var db = Open())
            db.UpdateState(
                "currencyState",
                Json.Write(new Purse { cash = 250, notes = [new('x', 9999)] }) // too long for the page of the other records
            );
        using (var db = new GameDB(Folder, Shipped, records: records))
        {
            db.UpdateState("inventoryState", "{\"cash\":7}");
            byte[] bytes = System.IO.File.ReadAllBytes(File);
            // The stream is declared inside the block, so it is flushed and closed before the
            // store is. The store thus closes over a harmed file, and the next opening must still
            // find both records and no damage.
            using var disk = System.IO.File.OpenWrite(File);
            // One case puts a quote into the long run of x, which ends the JSON text too early.
            // The other fills the second half of the file with zeros.
            disk.Position = isOnlyOneText ? bytes.AsSpan().LastIndexOf("xx"u8) : bytes.Length / 2;
            disk.Write(isOnlyOneText ? "\""u8 : new byte[bytes.Length / 2]);
        }

        using var next = new GameDB(Folder, Shipped, records: records);
        Assert.Equal(
            (null, 250, 7),
            (next.Damage, next.LoadState<Purse>()!.cash, next.LoadState<Bag>()!.cash)
        );
    }

    /// <summary>
    /// Flips the bit worth 4. Byte 18 of an SQLite file is its write version, 1 or 2; it becomes 5
    /// or 6, which SQLite does not know and so will not write to.
    /// </summary>
    void FlipBitOfByte(int at)
    {
        byte[] bytes = System.IO.File.ReadAllBytes(File);
        bytes[at] ^= 4;
        System.IO.File.WriteAllBytes(File, bytes);
    }

    /// <summary>
    /// Names the interface again because only a type that lists it can implement Version
    /// explicitly; Purse leaves the interface's default standing.
    /// </summary>
    sealed class Future : Purse, IStateData
    {
        public int recordVersion = 3;

        int IStateData.Version => 3;
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public void A_career_of_a_newer_game_is_left_alone(int version, bool isNewer)
    {
        using (var db = Open())
            db.UpdateState("currencyState", $"{{\"recordVersion\":{version},\"hats\":[1]}}");
        byte[] before = System.IO.File.ReadAllBytes(File);

        // Version 4 is above the 3 of Future, so the constructor must throw and leave each byte of
        // the file as it was. Version 3 opens, and the file differs once it is closed. Dispose is
        // reached only when the constructor came through.
        var fault = Xunit.Record.Exception(() =>
            new GameDB(Folder, Shipped, records: [new Future()]).Dispose()
        );
        Assert.Equal(isNewer, fault is NewerProgressException);
        Assert.Equal(isNewer, before.SequenceEqual(System.IO.File.ReadAllBytes(File)));
    }

    [Theory]
    [InlineData("folder")]
    [InlineData("file")]
    [InlineData("replaced")]
    [InlineData("replaced", true)]
    public void A_file_that_goes_away_during_the_game_is_written_anew(
        string what,
        bool refusesBefore = false
    )
    {
        Save(250);
        using (var db = Open())
        {
            if (refusesBefore)
                Files.Saving = static () => throw new SqliteException("disk full", 13);
            Assert.Equal(!refusesBefore, db.UpdateState("currencyState", "{\"cash\":7}"));
            Files.Saving = null;
            if (what == "folder")
                Directory.Move(Folder, Folder + "-old");
            else
                System.IO.File.Move(File, File + "-old");
            if (what == "replaced")
            {
                // The spare holds the career at 250 and without a bag. Moved to the place of
                // game.db it passes for another career, which is why this case ends on 250 and 0.
                string other = Path.Combine(Folder, "game.spare.db");
                Run(other, "CREATE TABLE hats AS SELECT zeroblob(100000)"); // a journal of the first file would spoil it
                System.IO.File.Move(other, File);
            }
            db.CatchUp();
            Assert.Equal(what == "replaced", db.IsBehind); // it may be another career: the player is warned instead
            if (!refusesBefore) // a later save would take the refused one along
                db.UpdateState("inventoryState", "{\"cash\":8}");
        }
        using var again = Open();
        Assert.Null(again.Damage);
        Assert.Equal(
            what == "replaced" ? (250, 0) : (7, 8),
            (again.LoadState<Purse>()!.cash, again.LoadState<Bag>()!.cash)
        );
        // What the store could not write over the other career lies in a file beside it, and
        // moving that into place must bring back the 7. Where the file was written anew, it holds
        // the 7 already.
        foreach (string kept in Directory.GetFiles(Folder, "*.replaced-*"))
            System.IO.File.Move(kept, File, true);
        Assert.Equal(7, Cash());
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_disk_that_was_pulled_out_and_put_back_takes_what_it_missed(
        bool isPlayedElsewhere,
        bool hasNewNumbers
    )
    {
        // PullOut relies on Linux's /proc.
        if (!OperatingSystem.IsLinux())
            return;
        Save(250);
        Assert.True(Files.TryClaimData(out _));
        using (var db = Open())
        {
            db.UpdateState("currencyState", "{\"cash\":7}");
            PullOut();
            Assert.False(db.UpdateState("inventoryState", "{\"cash\":8}"));
            if (isPlayedElsewhere)
                Save(9);
            if (hasNewNumbers) // as on a stick
            {
                // A copy moved over the file has the same bytes but another inode number, so the
                // store cannot know its file by that number alone.
                System.IO.File.Copy(File, File + "-back");
                System.IO.File.Move(File + "-back", File, true);
            }
            db.CatchUp();
            // When the store has caught up, it also holds the claim on the folder again, so a
            // second claim fails. When another game has saved meanwhile, it stays behind and the
            // claim is free.
            Assert.Equal(isPlayedElsewhere, db.IsBehind);
            Assert.Equal(isPlayedElsewhere, Files.TryClaimData(out _)); // a second game would save over this one
        }
        // Save(9) wrote no bag, so the file then shows 9 and 0, and the missed 7 and 8 are found
        // in the copy beside it.
        Assert.Equal(isPlayedElsewhere ? (9, 0) : (7, 8), Both());
        foreach (string kept in Directory.GetFiles(Folder, "*.replaced-*"))
            System.IO.File.Move(kept, File, true);
        Assert.Equal((7, 8), Both());

        (int, int) Both()
        {
            using var db = Open();
            return (db.LoadState<Purse>()!.cash, db.LoadState<Bag>()!.cash);
        }
    }

    [Fact]
    public void A_save_counts_when_the_disk_goes_right_after_it()
    {
        if (!OperatingSystem.IsLinux())
            return;
        Save(250);
        Run(File, "CREATE TABLE hats AS SELECT zeroblob(4000000)"); // more than SQLite remembers of a file
        using (var db = Open())
        {
            // A save has three moments: before, inside and after its transaction. At the third the
            // commit is done, so this save must report success although the file is gone; the next
            // one fails.
            int moments = 0;
            Files.Saving = () =>
            {
                if (++moments == 3)
                    PullOut();
            };
            Assert.True(db.UpdateState("currencyState", "{\"cash\":7}"));
            Files.Saving = null;
            Assert.False(db.UpdateState("inventoryState", "{\"cash\":8}"));
            // Opens the file by its path and so gets handles that work. The first store is still
            // open; on closing it must put its 7 and 8 beside this 9 and not over it.
            Save(9);
        }
        Assert.Equal(9, Cash());
        System.IO.File.Move(Directory.GetFiles(Folder, "*.replaced-*").Single(), File, true);
        using var again = Open();
        Assert.Equal((7, 8), (again.LoadState<Purse>()!.cash, again.LoadState<Bag>()!.cash));
    }

    [Fact]
    public void A_moved_file_changes_no_note_beside_the_one_that_has_its_place()
    {
        Save(250);
        using var db = Open();
        // The store keeps its handles, so the save below still succeeds in the moved file, while
        // its old path now leads into a new folder. No note of that save may appear there.
        Directory.Move(Folder, Folder + "-old");
        Directory.CreateDirectory(Folder);
        System.IO.File.WriteAllText(File + "-wal", "another career's journal");
        Assert.True(db.UpdateState("currencyState", "{\"cash\":7}"));
        db.Flush();
        Assert.False(System.IO.File.Exists(File + ".saves"));

        // Now another career with its own note has the path. CatchUp must see that this is not the
        // store's file, stay behind and leave the 7 in the note.
        System.IO.File.WriteAllText(File, "another career");
        System.IO.File.WriteAllText(File + ".saves", "7");
        db.CatchUp();
        Assert.True(db.IsBehind);
        Assert.Equal("7", System.IO.File.ReadAllText(File + ".saves"));
    }

    /// <summary>A folder in the place of the journal keeps the file from being written.</summary>
    [Theory]
    [InlineData("nothing", 0)]
    [InlineData("state", 1)]
    [InlineData("shared row", 1)]
    public void A_file_that_cannot_be_written_gets_a_copy_beside_it_only_when_there_is_something_new(
        string what,
        int copies
    )
    {
        Save(250);
        Directory.CreateDirectory(File + "-wal");
        using (var db = Open())
        {
            Assert.False(db.IsLasting);
            // An empty record for a state that was never saved is nothing new, so it alone leads
            // to no copy. A sum of 251 over the saved 250 does, and so does a shared row.
            db.UpdateState("inventoryState", "{}");
            if (what == "state")
                db.UpdateState("currencyState", "{\"cash\":251}");
            if (what == "shared row")
                db.SaveSharedState("event_state", "gala", "{}");
        }
        Assert.Equal(copies, Directory.GetFiles(Folder, "*.replaced-*").Length);
    }

    /// <summary>The open files answer no more.</summary>
    void PullOut()
    {
        string[] lost = [File, File + "-wal", Path.Combine(root, "playing")];
        using var nothing = System.IO.File.OpenHandle("/proc/self/mem"); // nothing to read where a file begins
        // Each entry is a link named after the number of a handle. Putting the unreadable file
        // under that number leaves the store with a handle that no longer answers, while files
        // opened later by path work. The duplicates stay open after this method has closed its own
        // handle.
        foreach (string handle in Directory.GetFiles("/proc/self/fd"))
            if (lost.Contains(new FileInfo(handle).LinkTarget))
                _ = Duplicate(
                    (int)nothing.DangerousGetHandle(),
                    int.Parse(Path.GetFileName(handle))
                );
    }

    /// <summary>
    /// Closes the number into, if it is open, and makes it stand for the same open file as handle.
    /// </summary>
    [DllImport("libc", EntryPoint = "dup2")]
    static extern int Duplicate(int handle, int into);

    /// <summary>Pipes stand in for the journal and its note: whoever opens one waits for the other side.</summary>
    [Fact]
    public void A_save_that_comes_while_the_journal_is_written_is_noted_too()
    {
        if (OperatingSystem.IsWindows())
            return;
        string[] pipes = [File + "-wal", File + ".saves"];
        Directory.CreateDirectory(Folder);
        System.Diagnostics.Process.Start("mkfifo", pipes).WaitForExit();
        var journal = new JournalSync(File);

        // This round has to open the journal's pipe and waits there until the test opens the other
        // side.
        journal.Soon(1);
        // Lets the first round go on. The stream stays open to the end, so a second round finds a
        // reader there and does not wait for one.
        using var written = Read(pipes[0]);
        journal.Soon(2);
        using var noted = Read(pipes[1]);
        var reader = new StreamReader(noted);
        string notes = "";
        // A pipe reads as ended whenever its last writer closes it, so the text is gathered over
        // several reads, 1 and then 2. After five seconds the wait gives up, and the assertion
        // shows what has come.
        SpinWait.SpinUntil(() => (notes += reader.ReadToEnd()) == "12", 5000);
        Assert.Equal("12", notes);

        static FileStream Read(string pipe) =>
            System.IO.File.Open(pipe, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
    }

    /// <summary>As on some network folders. A folder in the place of the shared memory has the same effect.</summary>
    [Fact]
    public void Where_processes_cannot_share_memory_the_game_saves_all_the_same()
    {
        Directory.CreateDirectory(File + "-shm");
        using (var db = Open())
            Assert.True(db.UpdateState("currencyState", "{\"cash\":7}"));
        Assert.Equal(7, Cash());
    }

    [Fact]
    public void A_record_that_fails_midway_changes_no_live_one_and_is_kept_before_it_is_replaced()
    {
        using var db = Open();
        Spoil(File);
        string? spoilt = db.StateText("currencyState");
        // The name carries a time that the test knows beforehand, so the store's clock must stand
        // still here.
        string kept = Path.Combine(Folder, "currencyState.unreadable-20260301-120000.json");
        Directory.CreateDirectory(kept); // as good as a full disk
        var live = new Purse { cash = 1 };

        // The live record must keep its 1 although the text begins with a readable 9: nothing may
        // reach it before the whole text has been read.
        Assert.Null(db.LoadState(live));
        Assert.Equal(1, live.cash);
        // The unreadable text could not be put aside, so the save over it is refused and the row
        // stays. Once the folder is gone, CatchUp writes the old text to its file and the waiting
        // 1 to the row.
        Assert.False(db.UpdateState("currencyState", Json.Write(live)));
        Assert.Equal(spoilt, db.StateText("currencyState"));

        Directory.Delete(kept);
        db.CatchUp();
        Assert.Equal((spoilt, 1), (System.IO.File.ReadAllText(kept), Cash()));
    }

    [Fact]
    public void Settings_that_could_not_be_read_are_not_written_over()
    {
        string file = Path.Combine(root, "settings.txt");
        System.IO.File.WriteAllText(file, "Language\tde\n");
        // The file is held without sharing while Set runs, so the settings in it cannot be read.
        // If SaveNow wrote all the same, the one new value would wipe out Language.
        using (System.IO.File.Open(file, FileMode.Open, FileAccess.Read, FileShare.None))
            Settings.Set("TimesLaunched", 1);

        Assert.False(Settings.SaveNow());
        Assert.Equal("Language\tde\n", System.IO.File.ReadAllText(file));
    }

    [Fact]
    public void Settings_that_come_back_with_their_disk_are_not_written_over()
    {
        // No file exists yet. The one that turns up below was never read, so saving over it would
        // lose its Language.
        Settings.Set("TimesLaunched", 1);
        string file = Path.Combine(root, "settings.txt");
        System.IO.File.WriteAllText(file, "Language\tde\n");

        Assert.False(Settings.SaveNow());
        Assert.Equal("Language\tde\n", System.IO.File.ReadAllText(file));
    }

    [Fact]
    public void A_tour_that_counts_writes_finds_those_of_the_settings_in_their_turn()
    {
        // No thread has the number -1, so the check also fails if the hook is never called.
        int writer = -1;
        Files.IsFleeting = false; // as with --data
        try
        {
            // Notes which thread writes. The write must happen within Save, on the caller's
            // thread, to be counted in its turn.
            Files.Saving = () => writer = Environment.CurrentManagedThreadId;
            Settings.Set("TimesLaunched", 1);
            Settings.Save();
            Assert.Equal(Environment.CurrentManagedThreadId, writer);
        }
        finally
        {
            // The flag is static, so it is put back even when the assertion fails.
            Files.IsFleeting = true;
        }
    }

    [Fact]
    [Trait("Speed", "slow")]
    public void A_file_that_another_program_holds_is_left_alone()
    {
        Save(250);
        using (var other = DatabaseFile.Open(File))
        {
            other.Run("PRAGMA locking_mode = EXCLUSIVE");
            other.Run("BEGIN EXCLUSIVE");
            other.Run("UPDATE state SET state_sync = 0");
            Assert.Throws<SqliteException>(Open); // no start on an empty record
            other.Run("ROLLBACK");
        }
        Assert.Equal(250, Cash());

        using var db = Open();
        using (var other = DatabaseFile.Open(File))
        {
            // An immediate transaction takes the lock for writing but lets others read, so the
            // open store fails only when it saves.
            other.Run("BEGIN IMMEDIATE");
            Assert.False(db.UpdateState("currencyState", "{\"cash\":1}"));
            other.Run("ROLLBACK");
        }
        // What was refused goes along with the next record.
        Assert.True(db.IsBehind);
        Assert.True(db.UpdateState("inventoryState", "{\"cash\":2}"));
        Assert.Equal(1, Cash());

        using (var other = DatabaseFile.Open(File))
        {
            other.Run("BEGIN IMMEDIATE");
            Assert.False(db.UpdateState("currencyState", "{\"cash\":3}"));
            // Closes while the lock is still held, so the refused 3 has to go into a file beside
            // this one. The using declaration closes the store again at the end, so a second
            // Dispose must do no harm.
            db.Dispose();
        }
        System.IO.File.Move(Directory.GetFiles(Folder, "*.replaced-*").Single(), File, true);
        Assert.Equal(3, Cash());
    }

    [Theory]
    [InlineData("nothing", 1)]
    [InlineData("career", 250)]
    [InlineData("spare", 250)]
    public void Without_a_place_to_write_the_game_runs_and_catches_up_but_over_no_older_career(
        string whatComesBack,
        int cash
    )
    {
        string away = Folder + "-away";
        Save(250);
        if (whatComesBack == "spare")
            System.IO.File.Delete(File);
        Directory.Move(Folder, away);
        // With a file at this path the folder cannot be made, so the store has to keep the career
        // in memory: the save reports false, yet the 1 can be loaded.
        System.IO.File.WriteAllText(Folder, "a file stands where the folder should be");
        using (var db = Open())
        {
            Assert.False(db.IsLasting);
            Assert.False(db.UpdateState("currencyState", "{\"cash\":1}"));
            Assert.Equal(1, db.LoadState<Purse>()!.cash);

            System.IO.File.Delete(Folder);
            if (whatComesBack != "nothing")
                Directory.Move(away, Folder);
            db.CatchUp();
            // With nothing back in the place, the 1 is written there. If a career or only its
            // spare has come back, the store stays behind, the 250 remains, and the 1 goes into a
            // file beside it.
            Assert.Equal(cash == 250, db.IsBehind);
        }
        Assert.Equal(cash, Cash());
        foreach (string kept in Directory.GetFiles(Folder, "*.replaced-*"))
            System.IO.File.Move(kept, File, true);
        Assert.Equal(1, Cash());
    }

    [Fact]
    public void Changed_rows_are_handed_out_once_and_again_after_a_stop()
    {
        Save(250);
        using (var db = Open())
        {
            // Handing out a row also marks it as InProgress, so the second call finds none.
            Assert.Equal(["currencyState"], db.GetOutdatedData().playerData.Keys);
            Assert.Empty(db.GetOutdatedData().playerData);
            Assert.Equal(
                SyncStatus.InProgress,
                db.LoadStateRawData().Single(r => r.ID == "currencyState").Sync
            );
            // A state without a row of its own and a table that holds no settings are both refused
            // with false, not with an exception.
            Assert.False(db.UpdateState("noSuchState", "{}"));
            Assert.False(db.SaveConfig("state", "currencyState", "{}"));
        }

        // The row was still InProgress when the store closed, so a new start must hand it out
        // again.
        using var again = Open();
        Assert.Single(again.GetOutdatedData().playerData);
    }

    [Fact]
    public void A_save_that_comes_while_an_older_one_is_on_its_way_goes_to_the_server_too()
    {
        Save(250);
        using var db = Open();
        db.GetOutdatedData();
        // This save takes the row out of InProgress, so the confirmation of the older sum below
        // passes it by and the row is still due.
        db.UpdateState("currencyState", "{\"cash\":251}");
        db.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Updated);
        Assert.Single(db.GetOutdatedData().playerData);
    }

    /// <summary>Files as they lie at a moment are what a process leaves that dies there.</summary>
    [Fact]
    public void Two_hundred_saves_cut_off_anywhere_leave_the_old_or_the_new_state_whole()
    {
        var dice = new Random(5);
        string dead = Path.Combine(root, "dead");
        int step = 0;
        Save(0);
        using var db = Open();
        Files.Saving = () =>
        {
            // Copies the files at one moment of three: with step 1 the first call passes, the
            // second copies and the third finds -1. The count is below zero once the save returns,
            // so opening the revived store makes no further copy.
            if (step-- != 0)
                return;
            Directory.CreateDirectory(dead);
            foreach (string file in Directory.GetFiles(Folder))
                System.IO.File.Copy(file, Path.Combine(dead, Path.GetFileName(file)), true);
        };
        for (int i = 1; i <= 200; i++)
        {
            step = dice.Next(3);
            Assert.True(
                db.UpdateStates(
                    ("currencyState", $"{{\"cash\":{i}}}"),
                    ("inventoryState", $"{{\"cash\":{i}}}")
                )
            );
            using (var revived = new GameDB(dead, Shipped))
            {
                int cash = revived.LoadState<Purse>()!.cash;
                // The cut leaves either the sum before or the new one, and the bag must match it.
                // In the first round both are 0, as Save(0) wrote no bag.
                Assert.InRange(cash, i - 1, i);
                Assert.Equal(cash, revived.LoadState<Bag>()!.cash);
            }
            Directory.Delete(dead, true);
        }
    }

    [Timed]
    public void A_save_is_quick()
    {
        using var db = Open();
        // Built before the clock starts, so only the saving of this long record is timed.
        string record = Json.Write(
            new Purse { notes = [.. Enumerable.Range(0, 4000).Select(i => $"mission {i}")] }
        );
        Timed.AtMost(5, () => Assert.True(db.UpdateState("currencyState", record)));
    }
}
