/*
 * Checks how model rows get their full file names, effects and attack parameters, and how hair
 * colours are looked up. The model test follows a table through its whole path: read from JSON,
 * written to bytes, read back and then connected, since ConnectCommon completes the rows. The
 * sources are in a field, and the constructor hands them to a fresh DataManager.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class ModelTablesTests : IDisposable
{
    readonly SourceTexts _sources = new()
    {
        ["ModelData.json"] = """
            { "ModelPCData": [ { "modelId": 1, "ModelingFileName": "pc/ziganM\\p_ziganM_warrior_a01", "runSpeed": 7, "attackParamId1": 1, "attackParamId2": 2 }, { "modelId": 2 } ],
              "ModelMonData": [ { "modelId": 101, "ModelingFileName": "model/character/mon/m_wolf_a01", "ModelingWeaponFileName": ["override", "override"], "AtkIntervalTime1": 5 },
                                { "modelId": 1, "ModelingFileName": "mon/m_again_a01" }, { "modelId": 102, "ModelingFileName": "mon/wolf" } ],
              "ModelNPCData": [], "ModelObjectData": [], "ModelPetData": [ { "modelId": 500, "ModelingFileName": "pet/t_owl_a01" } ] }
            """,
        ["ModelEffectData.json"] = """{ "ModelEffectData": [ { "modelId": 101, "hit": 7, "run": 8 }, { "modelId": 500, "idle": 9 } ] }""",
    };

    public ModelTablesTests()
    {
        DataManager.Reinstall();
        TableFormatterRegistry.Register();
        DataManager.Loader = _sources;
    }

    public void Dispose() => DataManager.Uninstall();

    [Fact]
    public void File_names_of_model_parts_are_derived_from_the_model_name()
    {
        var source = new LoaderModel();
        source.Read("");
        // Monster 1 collides with player model 1, so ids must be unique across the kinds of model.
        // The wrong names of 2 and 102 are not reported yet; that happens later.
        Assert.Contains("Duplicate ModelData ID : ID[1]", Assert.Single(DataManager.Instance.ErrorTracker.Lines));
        var table = new BinaryDeserializer().BinaryReadFromAsset<LoaderModel>(BinarySerializer.ToBytes(source))!;
        // Registered before ConnectCommon, which looks up the attack parameters of the models.
        // Only number 2 exists.
        DataManager.Instance.AddLoader(new LoaderAttackParam { _attackParamDataDict = new() { [2] = new AttackParam() } }, 0);
        DataManager.Instance.InitLoaderInstance();
        table.ConnectCommon();

        var warrior = table.GetModelData("warrior_a01")!;
        const string folder = "model/character/pc/ziganM";
        Assert.Equal(1, warrior.modelId);
        // The folder prefix is added and the backslash becomes a slash. The wolf's name below
        // already has the prefix and does not get it twice.
        Assert.Equal(folder + "/p_ziganM_warrior_a01", warrior.ModelingFileName);
        Assert.Equal(folder, warrior.overrideAniClipBundlePath);
        // The JSON has no walkSpeed, so this is the default, which must also survive the binary
        // copy.
        Assert.Equal(6f, warrior.walkSpeed);
        Assert.Equal(7f, warrior.runSpeed);
        // Type 0 belongs to the model itself, while the other types replace the variant "a01" by
        // "base" and add a number.
        Assert.Equal([folder + "/p_ziganM_warrior_a01_ha", folder + "/p_ziganM_warrior_base_ha_00", folder + "/p_ziganM_warrior_base_ha_12"],
            [warrior.Hair_Type0, warrior.Hair_Type1, warrior.Hair_TypeEx3]);
        Assert.Equal([null, null], warrior.ModelingWeaponFileName!);
        // The first parameter, 1, is missing, and the list stays empty although the second exists.
        Assert.Empty(((PlayerModelData)warrior).attackParams!);
        var wolf = table.GetModelData(101)!;
        // The word "override" is replaced by the model's own name with the endings _we and _we_l.
        Assert.Equal(["model/character/mon/m_wolf_a01_we", "model/character/mon/m_wolf_a01_we_l"], wolf.ModelingWeaponFileName!);
        Assert.Equal(5, wolf.GetAttackParam(true).AtkIntervalTime1);
        Assert.Equal(7, wolf.modelEffects!.GetEffectId(eAniTrigger.Hit));
        Assert.Equal(8, wolf.modelEffects.GetRunEffectId());
        Assert.Equal(0, wolf.modelEffects.GetEffectId(eAniTrigger.Dead));
        Assert.Equal(("model/character/pet/t_owl_a01", 9), (table.GetModelPetData(500)!.ModelingFileName, table.GetModelPetData(500)!.modelEffects!.GetEffectId(eAniTrigger.Idle)));
        // Model 2 has no file name, and the file name of model 102 has the wrong format.
        Assert.Equal(2, DataManager.Instance.ErrorTracker.Lines.Count(line => line.Contains("ID[2]") || line.Contains("ID[102]")));
    }

    [Fact]
    public void Hair_colour_comes_from_the_first_matching_row()
    {
        var table = new LoaderHairColor();
        // Hue is in degrees, and s and v go up to 255: hue 0 gives red and the lobby's 120 gives
        // green. The second row has the same key and must be ignored.
        table.SetData([
            new HairColorData { characterId = 2, hairId = 1, colorId = 3, h = 0, s = 255, v = 255, lobby_h = 120, lobby_s = 255, lobby_v = 255 },
            new HairColorData { characterId = 2, hairId = 1, colorId = 3 }, new HairColorData { characterId = 5 }]);
        TableColor red = new(1, 0, 0, 1), black = new(0, 0, 0, 1), white = new(1, 1, 1, 1);
        // Id 1 has no row and yields default, which differs from black in its last channel, 0
        // instead of 1.
        Assert.Equal([red, red, default, black, white], new[] { 2, 12, 1, 21, 0 }.Select(id => table.GetColor(id, 1, 3)));
        Assert.Equal((1f, black), (table.GetLobbyColor(2, 1, 3).g, table.GetLobbyColor(12, 1, 3)));
    }
}
