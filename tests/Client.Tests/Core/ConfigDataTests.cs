/*
 * Checks how settings become text files and objects again. A file holds pairs of name and value,
 * each ended by three colons, and lists only what differs from the defaults. Most tests write with
 * SaveConfigData and read with Load, which starts from a new object, so only the file can carry
 * values over. Each test has its own temporary folder, which Dispose deletes; the tests of long
 * names use the paths from GetFileName instead. The last tests cover the list of unsaved changes
 * and the list of fields that all of this relies on.
 */
using System.Globalization;
using System.Reflection;
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class ConfigDataTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("config").FullName;

    /// <summary>
    /// The folder "sub" does not exist at first, so the first save has to create it.
    /// </summary>
    string File1 => Path.Combine(_folder, "sub", "settings.bytes");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    T Load<T>() where T : IConfigScope<T>, new() => new ConfigData().GetConfigDataByDictionary<T>(ConfigData.LoadConfigData(File1));

    [Fact]
    public void Only_settings_that_differ_from_the_defaults_are_saved()
    {
        var device = new DeviceConfigData();
        device.SaveConfigData(File1, device);
        // With nothing changed, the file is still written, but empty.
        Assert.Equal("", File.ReadAllText(File1));

        device.firstPlayApp = false;
        device.graphicQuality = GameConfig.eGameQuality.Low;
        device.fBGMVolume = 0.1f + 0.2f;
        device.SaveConfigData(File1, device);
        // The order in the file does not depend on the order of the assignments: fBGMVolume comes
        // before graphicQuality although it was set later.
        Assert.Equal("firstPlayApp:::False:::fBGMVolume:::0.3:::graphicQuality:::Low:::", File.ReadAllText(File1));

        // True is the default, which is normally left out of the file. The False from the save
        // before must still not survive.
        device.firstPlayApp = true;
        device.SaveConfigData(File1, device);
        Assert.True(Load<DeviceConfigData>().firstPlayApp);
    }

    /// <summary>
    /// The cases show what the reader accepts. Names of enum values match in any case, and a
    /// defined number such as 2 works too. A volume of "much", an unknown name and a name without a
    /// value are skipped without harming their neighbours. The undefined number 77 and a setting
    /// listed twice both give the default, High.
    /// </summary>
    [Theory]
    [InlineData("graphicQuality:::low:::fBGMVolume:::much:::unknown:::1:::effectQuality", GameConfig.eGameQuality.Low)]
    [InlineData("graphicQuality:::2:::", GameConfig.eGameQuality.Low)]
    [InlineData("graphicQuality:::77:::", GameConfig.eGameQuality.High)]
    [InlineData("graphicQuality:::Low:::graphicQuality:::Low:::", GameConfig.eGameQuality.High)]
    public void Unreadable_settings_keep_their_default(string text, GameConfig.eGameQuality quality)
    {
        // No save ran before, so the folder has to be created here.
        Directory.CreateDirectory(Path.GetDirectoryName(File1)!);
        File.WriteAllText(File1, text);
        var device = Load<DeviceConfigData>();
        Assert.Equal((quality, 0.7f), (device.graphicQuality, device.fBGMVolume));
    }

    /// <summary>
    /// A text written as it is would blur the separator: "a:" followed by ":::" gives "a::::",
    /// which splits after "a" and leaves a colon in front of the next name. The value of
    /// quickSlotPage shows whether the pairs after the text are still read correctly.
    /// </summary>
    [Theory]
    [InlineData("a:")]
    [InlineData("a:::b")]
    [InlineData(":a")]
    [InlineData(":::")]
    public void Colons_in_a_saved_text_do_not_damage_the_next_setting(string macro)
    {
        var account = new AccountConfigData { clientSave = { customMacro = macro, quickSlotPage = 3 } };
        account.SaveConfigData(File1, account.clientSave);
        var read = Load<AccountConfigData.Client>();
        Assert.Equal((macro, 3), (read.customMacro, read.quickSlotPage));
    }

    [Fact]
    public void A_write_that_fails_half_way_leaves_the_old_settings()
    {
        // This test needs /dev/full, a Linux device on which each write fails for lack of space.
        // The name of the link must match the temporary name that SaveConfigData uses, or the
        // failure does not happen.
        var account = new AccountConfigData { clientSave = { customMacro = "old" } };
        account.SaveConfigData(File1, account.clientSave);

        // Redirects the new file to a full disk.
        File.CreateSymbolicLink($"{File1}.{Environment.ProcessId}.new", "/dev/full");
        account.clientSave.customMacro = "new";
        // The failed write does not throw. The old file survives because the text goes to a
        // separate file first.
        account.SaveConfigData(File1, account.clientSave);
        Assert.Equal("old", Load<AccountConfigData.Client>().customMacro);

        // Saving again must work: the failed attempt may neither leave its link in the way nor
        // count "new" as saved.
        account.SaveConfigData(File1, account.clientSave);
        Assert.Equal("new", Load<AccountConfigData.Client>().customMacro);
    }

    [Fact]
    public void Two_running_games_keep_each_others_changed_settings()
    {
        var before = new DeviceConfigData { graphicQuality = GameConfig.eGameQuality.Low, fBGMVolume = 0.1f };
        before.SaveConfigData(File1, before);
        // Both games start from the same file, with Low and 0.1.
        var one = Load<DeviceConfigData>();
        var other = Load<DeviceConfigData>();
        one.graphicQuality = GameConfig.eGameQuality.High;
        one.SaveConfigData(File1, one);
        other.fBGMVolume = 0.2f;
        // This game still holds Low in memory. It may write only its own change, the volume, or it
        // would undo the High of the first game.
        other.SaveConfigData(File1, other);
        // The first game still holds the old volume of 0.1 and has no new changes, so this save
        // must not bring 0.1 back.
        one.SaveConfigData(File1, one);
        var last = Load<DeviceConfigData>();
        Assert.Equal((GameConfig.eGameQuality.High, 0.2f), (last.graphicQuality, last.fBGMVolume));
    }

    [Fact]
    public void Account_names_cannot_lead_to_files_outside_of_the_settings_folder()
    {
        var folder = UserFiles.Folder + "/UserConfig/";
        // The dots stay, but each slash becomes %2F. Without a separator, ".." is only part of a
        // file name and cannot lead to a parent folder.
        Assert.Equal(folder + "..%2F..%2Fx.bytes", AccountConfigData.GetFileName("../../x"));
        Assert.Equal(folder + "me_서버 1_a%5Cb", CharacterConfigData.GetFileName("me", "서버 1", @"a\b"));
    }

    [Fact]
    public void Settings_are_saved_separately_for_names_too_long_for_a_file()
    {
        // Each letter takes three bytes, so a name of 79 letters just fits LongestFileName.
        var longest = new string('가', 79);
        Assert.EndsWith($"/me_1_{longest}", CharacterConfigData.GetFileName("me", "1", longest));
        // The first two names differ only in their last letter, the 81st, so simply cutting them
        // off would give both the same file.
        string[] names = [$"{longest}가가", $"{longest}가나", new('?', 5000)];
        // All names are saved before any is read. If two shared a file, the later one would
        // overwrite the earlier one and the comparison below would fail.
        foreach (var name in names)
        {
            var saved = new CharacterConfigData { clientSave = { guildSecessionMsg_ConfirmCharacter_Chat = name } };
            saved.SaveConfigData(CharacterConfigData.GetFileName("me", "1", name), saved.clientSave);
            var account = new AccountConfigData { clientSave = { customMacro = name } };
            account.SaveConfigData(AccountConfigData.GetFileName(name), account.clientSave);
        }
        foreach (var name in names)
        {
            var saved = new ConfigData().GetConfigDataByDictionary<CharacterConfigData.Client>(ConfigData.LoadConfigData(CharacterConfigData.GetFileName("me", "1", name)));
            var account = new ConfigData().GetConfigDataByDictionary<AccountConfigData.Client>(ConfigData.LoadConfigData(AccountConfigData.GetFileName(name)));
            Assert.Equal((name, name), (saved.guildSecessionMsg_ConfirmCharacter_Chat, account.customMacro));
        }
    }

    [Fact]
    public void Changed_settings_are_listed_until_they_are_marked_as_saved()
    {
        var character = new CharacterConfigData();
        // Values read from a dictionary count as saved, so they are not listed as changes, even if
        // they differ from the defaults.
        character.serverSave = character.GetConfigDataByDictionary<CharacterConfigData.Server>(new() { ["autoUseSkill1"] = "False" });
        Assert.Empty(character.GetDictionaryConfigData(character.serverSave, getAllData: false));

        character.serverSave.autoUseSkill1 = true;
        // Asks twice because listing the changes must not mark them as saved; only SetSaved does
        // that.
        for (var i = 0; i < 2; i++)
            Assert.Equal([new("autoUseSkill1", "True")], character.GetDictionaryConfigData(character.serverSave, getAllData: false));
        character.SetSaved(character.serverSave, character.GetDictionaryConfigData(character.serverSave, getAllData: false));
        Assert.Empty(character.GetDictionaryConfigData(character.serverSave, getAllData: false));
    }

    [Fact]
    public void Every_setting_is_listed_and_written_the_same_in_every_culture()
    {
        Check<SystemConfigData>();
        Check<DeviceConfigData>();
        Check<AccountConfigData.Client>();
        Check<AccountConfigData.Server>();
        Check<CharacterConfigData.Client>();
        Check<CharacterConfigData.Server>();

        static void Check<T>() where T : IConfigScope<T>, new()
        {
            var fields = typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public).Select(field => field.Name);
            // Compares T.Fields with the public fields found by reflection, including their order.
            // A field added to the class but not to the list fails here instead of silently never
            // being saved.
            Assert.Equal(fields, T.Fields.Select(field => field.Name));

            var before = CultureInfo.CurrentCulture;
            // ToList is needed: a lazy query would run only during the comparison, when the German
            // culture is already set, and would compare German texts with themselves.
            var texts = T.Fields.Select(field => field.GetText(new T())).ToList();
            // German writes a decimal comma, so a number formatted with the current culture would
            // differ, such as "0,7" instead of "0.7".
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
            Assert.Equal(texts, T.Fields.Select(field => field.GetText(new T())));
            CultureInfo.CurrentCulture = before;
        }
    }
}
