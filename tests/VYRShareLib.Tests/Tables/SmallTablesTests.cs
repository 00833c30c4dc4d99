/*
 * Covers the smaller tables: what empty ones answer, and how chat options, loading scenes, macros,
 * rankings and web texts are converted and looked up. Most tests fill a loader's dictionaries
 * directly and call ConnectCommon, while the loading scene and web text tests go through Read.
 * Each test gets a newly installed DataManager.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class SmallTablesTests : IDisposable
{
    public SmallTablesTests() => DataManager.Reinstall();

    public void Dispose() => DataManager.Uninstall();

    /// <summary>Older table files lack members that were added later.</summary>
    [Fact]
    public void Tables_with_missing_members_load_as_empty()
    {
        // A lookup in a table without data must answer with null, an empty collection or a default
        // value, and must not throw.
        Assert.Null(Reopen<LoaderAuction>().GetAuctionDataByItemId(1));
        Assert.Null(Reopen<LoaderBMData>().GetBMData(1));
        Assert.Null(Reopen<LoaderBonusPackageData>().GetBonusPackageData(1, 1));
        Assert.Null(Reopen<LoaderShopItem>().GetShopItemData(1, 1));
        Assert.Empty(Reopen<LoaderReward>().GetRewardArray(1, eCharacterClassType.Melee));
        Assert.Equal(eFountainType.None, Reopen<LoaderFountain>().GetFountainType(1));
        Assert.Empty(Reopen<LoaderPet>().GetPetRankData(eItemGrade.Normal)!);
        Assert.Null(Reopen<LoaderCostumeMixData>().GetCostumeRewardGroupDataList(1, 1));
        Assert.Null(Reopen<LoaderCostumeWeaponData>().GetCostumeWeaponData(1, 1, eEquipHand.Left, eEquipSlot.WeaponMain));
        Assert.Null(Reopen<LoaderRanking>().GetRankingReward(eRankingType.Class, 1));
        Assert.Null(Reopen<LoaderMailSystem>().GetMailSystemData(eMailType.System, eMailSubType.Default));
        Assert.Null(Reopen<LoaderLoadingSceneData>().GetLoadingSceneData(1, 1, 1));
        // Without any colour rows the answer is white, even for a game master.
        Assert.Equal("[ffffff]", Reopen<LoaderChatOptionTable>().GetColor(1, hasBrackets: true, isGameMaster: true));
        Assert.Null(Reopen<LoaderMacro>().GetMacroData(eShorcutType.Emoji));
        Assert.Null(Reopen<LoaderLobbyData>().GetLobbyData(1));
        Assert.Null(Reopen<LoaderWebGuideTable>().GetGuideURL(eWebGuideType.Pet));
        Assert.Null(Reopen<LoaderGuild>().GetGuildDailyAttendData(5));
        Assert.Null(Reopen<LoaderAlliance>().GetNobleTitleData(1));
        Assert.Null(Reopen<LoaderAncientTablet>().GetAncientTabletPieceData(1, 1));
        Assert.Null(Reopen<LoaderReligion>().GetReligionZoneData(1, 1, 1));
        Assert.Equal(0, Reopen<LoaderSiegeWarFareTable>().CastleTotalCount());
        Assert.Null(Reopen<LoaderAchievement>().GetAchievementData(1));
        Assert.Null(Reopen<LoaderCollectionData>().GetCollectionLocateInfo(1));
        Assert.Null(Reopen<LoaderEvent>().GetSvrEvent(1));
        Assert.Null(Reopen<LoaderWebEvent>().GetWebEventData(eEventType.LevelUp, 1));
        Assert.Empty(Reopen<LoaderEventTrigger>().GetNPCTalkTriggerDatas(1));
        Assert.Empty(Reopen<LoaderEventNode>().GetEventNodeDataList(1));
        Assert.False(Reopen<LoaderEventMonster>().HasSummonMonsterId(1));

        // Writes a loader that was never filled, reads it back and runs the connecting steps and
        // Check on it, so each of them has to cope with absent tables as well as the lookups do.
        static T Reopen<T>() where T : BaseLoader, new()
        {
            var loader = new BinaryDeserializer().BinaryReadFromAsset<T>(BinarySerializer.ToBytes(new T()))!;
            loader.OnMultiMapDeserialize();
            loader.ConnectCommon();
            loader.ConnectServer();
            loader.Check();
            return loader;
        }
    }

    [Fact]
    public void Chat_options_are_converted_to_a_matrix()
    {
        ChatOptionTable Row(short id, short hud, short box) => new() { id = id, Hud = hud, Box = box };
        // Id 2 is entered before id 1, but the matrix is ordered by id: its first line belongs to
        // id 1, the only one with Box set.
        var loader = new LoaderChatOptionTable { _dicChatOption = new() { [2] = Row(2, 1, 0), [1] = Row(1, 1, 1) } };
        loader.ConnectCommon();
        Assert.Equal(new short[,] { { 1, 1, 1, 0 }, { 1, 0, 0, 0 } }, loader.optionMatrix);
        // Ids have to be without gaps. With 1, 2 and 4 present, the conversion stops with an
        // exception that names 4.
        loader._dicChatOption.Add(4, Row(4, 1, 1));
        Assert.Contains("the id 4", Assert.Throws<InvalidDataException>(loader.ConnectCommon).Message);
    }

    [Theory]
    [InlineData(3, true, false, "[ff8800]")]
    [InlineData(3, false, false, "ff8800")]
    [InlineData(3, false, true, "ffff00")]
    [InlineData(4, true, false, "[ffffff]")]
    public void Game_masters_have_their_own_chat_colour(int type, bool border, bool master, string expected) =>
        Assert.Equal(expected, new LoaderChatOptionTable { _dicChatColorSetting = new() { [3] = new() { hexColor = "ff8800" } } }.GetColor(type, border, master));

    [Fact]
    public void GetLoadingSceneData_returns_the_best_match_for_scenes_and_zone()
    {
        DataManager.Loader = new SourceTexts
        {
            ["LoadingSceneData.json"] = """
                { "LoadingSceneData": [
                    { "fromSceneType": 1, "toSceneType": 4, "toZoneId": 100, "tips": [7, 9, 7] },
                    { "toSceneType": 4, "preLoadAssetBundles": [1], "preLoadModels": [1, 2] },
                    { "fromSceneType": 2, "toSceneType": 4, "toZoneId": 100 },
                    { "toSceneType": 3 }, { "toSceneType": 3, "randomTip": true } ],
                  "LoadingSceneTip": [ { "id": 7, "texture": "a" } ],
                  "PreLoadAssetBundleData": [ { "id": 1 } ], "PreLoadModelData": [ { "id": 1 } ], "PreLoadEffectData": [], "PreLoadUIData": [],
                  "PreLoadUIEffectData": [ { "uiName": "Mail" } ] }
                """,
        };
        var loader = new LoaderLoadingSceneData();
        loader.Read("");
        var rows = loader.LoadingSceneDatas!;
        // An exact match of both scenes and the zone wins, even though row 0 comes earlier.
        Assert.Same(rows[2], loader.GetLoadingSceneData(2, 4, 100));
        // No row starts from scene 3, so the first row for target scene 4 is taken, and in the
        // next line even though its zone is 100 and not 200.
        Assert.Same(rows[0], loader.GetLoadingSceneData(3, 4, 100));
        Assert.Same(rows[0], loader.GetLoadingSceneData(3, 4, 200));
        // Without a row for the target scene there is no fallback.
        Assert.Null(loader.GetLoadingSceneData(1, 2, 0));
        // Row 1 is the row for scene 4 that names no starting scene.
        Assert.Same(rows[1], loader.GetDefaultPreloadSceneData(4));
        Assert.Null(loader.GetDefaultPreloadSceneData(2));
        // Both row 3 and row 4 lead to scene 3; the one with randomTip is the default.
        Assert.Same(rows[4], loader.defaultZoneSceneData);
        // Tips are resolved by id: 7 is found twice and kept twice, and the unknown 9 is dropped.
        Assert.Equal(["a", "a"], rows[0].cTips!.Select(tip => tip.texture));
        // Model 2 has no row, so just one of the two models remains.
        Assert.Equal((1, 1), (rows[1].preLoadCount, rows[1].cPreLoadModels!.Count));
        // A row without tips has null here, not an empty list.
        Assert.Null(rows[1].cTips);
        Assert.NotNull(loader.GetPreloadUIEffectData("Mail"));
    }

    [Fact]
    public void A_chat_macro_is_parsed_completely_or_not_at_all()
    {
        var macro = new MacroData { name = "a", nameKey = "b", text = "", type = eShorcutType.Macro };
        // The order is name, nameKey, text, icon and the type as a number. The icon was never set
        // and is written as an empty part.
        Assert.Equal("a[:ChatMacro:]b[:ChatMacro:][:ChatMacro:][:ChatMacro:]2", macro.ToStringData());
        // Five parts, but the last is no number; the next line has too few parts. Both are refused
        // before anything is assigned, which is why the name is still "a".
        Assert.False(macro.FromStringData("x[:ChatMacro:]x[:ChatMacro:]x[:ChatMacro:]x[:ChatMacro:]x"));
        Assert.False(macro.FromStringData("x[:ChatMacro:]1"));
        Assert.Equal("a", macro.name);
        // Parts after the fifth are ignored.
        Assert.True(macro.FromStringData("x[:ChatMacro:]y[:ChatMacro:]z[:ChatMacro:]i[:ChatMacro:]1[:ChatMacro:]more"));
        Assert.Equal(("x", "i", eShorcutType.Emoji), (macro.name, macro.icon, macro.type));
    }

    [Fact]
    public void Ranking_rewards_are_found_by_type_and_rank()
    {
        RankingRewardData Row(int last, params int[] effects) => new() { startRanking = 1, endRanking = last, statusEffectId = effects };
        // Rank 2 lies in both reward rows, 1 to 10 and 1 to 3, while rank 4 lies only in the
        // first.
        var loader = new LoaderRanking
        {
            _rankingDict = new() { [eRankingType.Class] = new() },
            _rankingRewardDict = new() { [eRankingType.Class] = [Row(10, 0, 0), Row(3, 0, 7)] }
        };
        loader.ConnectCommon();
        // Data for a single class falls back to the row of Class, but GetRankingRewardData does
        // not.
        Assert.NotNull(loader.GetRankingData(eRankingType.ClassSword));
        Assert.Null(loader.GetRankingRewardData(eRankingType.ClassSword));
        Assert.False(loader.GetRankingReward(eRankingType.ClassMagic, 2)!.isExistReward);
        // The narrower row with effect 7 is used although the wider one is listed first.
        Assert.Equal([0, 7], loader.GetRankingRewardStatusEffect(2, eRankingType.Class)!);
        Assert.Equal([0, 0], loader.GetRankingRewardStatusEffect(4, eRankingType.Class)!);
        // Rank 11 is past the end of both rows.
        Assert.Null(loader.GetRankingReward(eRankingType.Class, 11));
    }

    [Fact]
    public void Web_texts_keep_the_first_row_of_a_duplicate_key()
    {
        var folder = Directory.CreateTempSubdirectory("texts").FullName;
        try
        {
            // Covers a quoted cell, text outside ASCII, a blank line to be skipped and a second
            // "hi" to be ignored.
            File.WriteAllText(Path.Combine(folder, "a.csv"), "KEY,KO,CN,EN\r\nhi,\"안녕\",你好,Hello ☆\r\n\r\nhi,x,x,x\r\n");
            // The row of this file must not appear in the result; what sets the file apart is its
            // upper-case extension.
            File.WriteAllText(Path.Combine(folder, "b.CSV"), "KEY\r\nno,x,x,x\r\n");
            var loader = new LoaderWebLocal();
            loader.Read(folder);
            var text = Assert.Single(loader.localizationDict!).Value;
            Assert.Equal(("안녕", "你好", "Hello ☆"), (text.korean, text.chinese, text.english));
            // Two cells where four are needed make the whole Read fail instead of leaving texts
            // empty.
            File.WriteAllText(Path.Combine(folder, "a.csv"), "KEY\r\nshort,x\r\n");
            Assert.Throws<InvalidDataException>(() => loader.Read(folder));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
