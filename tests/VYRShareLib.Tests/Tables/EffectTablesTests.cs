/*
 * Checks how LoaderEffect builds its effect rows from JSON texts and links them to each other.
 * Effects assembles the main text from row fragments, Read parses it together with camera and
 * sound texts, and Stored sends the loader through the binary format and back. Several tests
 * compare both results, since a row has to behave the same whether it comes from JSON or from a
 * table file. The remaining tests call the conversion of single rows directly, without a loader.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class EffectTablesTests : IDisposable
{
    const string NoCameras = """{ "EffectCamera": [] }""", NoSounds = """{ "EffectSound": [] }""";

    public EffectTablesTests()
    {
        DataManager.Reinstall();
        TableFormatterRegistry.Register();
    }

    public void Dispose() => DataManager.Uninstall();

    /// <summary>
    /// Each argument is the inside of a JSON array, so several rows are separated by commas. The
    /// text in more follows the last table and must therefore begin with a comma.
    /// </summary>
    static string Effects(string links = "", string prefabs = "", string materials = "", string remotes = "", string uis = "", string more = "") =>
        $$"""{ "EffectLink": [{{links}}], "EffectPrefab": [{{prefabs}}], "EffectMaterial": [{{materials}}], "EffectRemote": [{{remotes}}], "EffectUI": [{{uis}}], "EffectAction": []{{more}} }""";

    static LoaderEffect Read(string effects, string sounds = "")
    {
        var loader = new LoaderEffect();
        loader.Read(effects, NoCameras, $$"""{ "EffectSound": [{{sounds}}] }""");
        return loader;
    }

    /// <summary>
    /// The new loader shares no row objects with the first. OnConnectComplete runs on it before the
    /// tests look at its rows and the references between them.
    /// </summary>
    static LoaderEffect Stored(LoaderEffect loader)
    {
        var stored = new BinaryDeserializer().BinaryReadFromAsset<LoaderEffect>(BinarySerializer.ToBytes(loader))!;
        stored.OnConnectComplete();
        return stored;
    }

    [Fact]
    public void Effect_rows_of_every_type_are_written_to_and_read_from_a_table_file()
    {
        var loader = Read(Effects(
            """{ "id": 1, "linkEffects": [ { "linkEffectType": "Hit", "linkEffectID": 2 }, { "linkEffectType": "Target", "linkEffectID": 3 } ], "weaponItemTypeEffectList": [ { "itemType": 3, "effectID": 8 }, { "itemType": 3, "effectID": 9 } ] }""",
            """{ "id": 2, "dataPath": "a/b", "scale": [2, 2], "offsetWorld": [1, 2, 3, 4] }""",
            """{ "id": 3, "lifeTime": 2, "fadeIn": 1.5, "fadeOut": 1, "propertyType": "COLOR", "propertyData": [1, 0, 0, 1, 0, 0] }, { "id": 4, "propertyType": "TEXTURE", "propertyData": [1, 2] }""",
            """{ "id": 5, "speed": 12, "raceEffect": [1, 1, 1, 1, 1], "startOffset": [1, 2] }""",
            """{ "id": 6, "renderSide": "BACK", "offsetLocal": [1, 1, 1] }""",
            """, "EffectAnimation": [ { "id": 7, "playEffect": [1] } ]"""));
        // Row 4 is missing because a TEXTURE material is not playable and is left out while
        // reading.
        Assert.Equal([1, 2, 3, 5, 6, 7], loader.GetEffectDataDict()!.Keys);

        var stored = Stored(loader);
        Assert.Equal([eEffectType.Link, eEffectType.Prefab, eEffectType.Material, eEffectType.Remote, eEffectType.UI, eEffectType.Animation],
            stored._effectDataDict!.Values.Select(row => row.CastType));
        Assert.Equal(stored._effectDataDict.Values.Select(row => row.CastType), stored._effectDataDict.Values.Select(row => row.type));
        var link = (EffectLinkData)stored.GetEffect(1)!;
        Assert.Equal((true, false, 2), (link.isTargetLink, link.isRaceLink, link.linkEffects![0].linkEffectID));
        // Item type 3 is listed twice and the first effect, 8, wins; an unlisted type gives false
        // and 0.
        Assert.Equal((true, 8), (link.GetWeaponEffectID((eItemType)3, out var weapon), weapon));
        Assert.Equal((false, 0), (link.GetWeaponEffectID((eItemType)4, out weapon), weapon));
        var prefab = (EffectPrefabData)stored.GetEffect(2)!;
        // A scale of two numbers is too short and falls back to one, while an offset of four uses
        // its first three.
        Assert.Equal((Vector3.One, new Vector3(1, 2, 3)), (prefab.GetV3Scale(), prefab.GetV3Offset()));
        var material = (EffectMaterialData)stored.GetEffect(3)!;
        // The stored fadeOut of 1 does not fit: a lifetime of 2 minus a fadeIn of 1.5 leaves 0.5.
        Assert.Equal((1.5f, 0.5f), (material.fadeIn, material.fadeOut));
        // The first four numbers form the start color. The two left over are too few for an end
        // color, so the start color is used again.
        Assert.Equal((new TableColor(1, 0, 0, 1), material.from), (material.from, material.to));
        var remote = (EffectRemoteData)stored.GetEffect(5)!;
        Assert.Equal((12, true, Vector3.Zero), (remote.speed, remote.isRaceLink, remote.v3StartOffset));
        var ui = (EffectUIData)stored.GetEffect(6)!;
        Assert.Equal((eUIRenderType.BACK, Vector3.Zero, ""), (ui.renderSide, ui.GetV3OffsetLocal(), ui.dataPath));
        Assert.Equal("", ((EffectAnimationData)stored.GetEffect(7)!).animationName);
        Assert.Null(stored.GetEffect(0));
    }

    /// <summary>
    /// A leading 0 marks a list as empty. The sound links "[0, 7]" therefore add nothing, while an
    /// addEffect of "[0]" or null is replaced by the sound's id 9. An id that is already in the
    /// list is not added twice.
    /// </summary>
    [Theory]
    [InlineData("[0]", "[0, 7]", new[] { 0 })]
    [InlineData("[0]", "[7, 0]", new[] { 9 })]
    [InlineData("[5]", "[7]", new[] { 5, 9 })]
    [InlineData("[5, 9]", "[7]", new[] { 5, 9 })]
    [InlineData("null", "[7]", new[] { 9 })]
    public void Sound_effects_are_added_to_the_link_effects_that_they_name(string added, string links, int[] expected)
    {
        var loader = Read(Effects($$"""{ "id": 7, "addEffect": {{added}} }"""), $$"""{ "id": 9, "addLinkEffect": {{links}} }""");
        Assert.Equal(expected, ((EffectLinkData)loader.GetEffect(7)!).addEffect);
        // The stored row already contains the sound, so connecting again after reading must not
        // add a second 9.
        Assert.Equal(expected, ((EffectLinkData)Stored(loader).GetEffect(7)!).addEffect);
    }

    /// <summary>
    /// An automatic lifetime comes from other data, not from the stored value. Sound 9 gets 3.2
    /// from its soundTime, and effect 7 gets that plus the sound's startDelay of 1, so 4.2. Effect
    /// 8 links just to the missing 404 and drops from 5 to 0. Sound 10 has no soundTime and keeps
    /// 2.
    /// </summary>
    [Fact]
    public void Effect_lifetimes_and_quality_variants_come_from_linked_rows()
    {
        var loader = Read(
            Effects("""{ "id": 7, "isAutoLifeTime": true, "addEffect": [9, 404], "lowQuality": 8, "highQuality": 404 }, { "id": 8, "isAutoLifeTime": true, "lifeTime": 5, "addEffect": [404] }"""),
            """{ "id": 9, "isAutoLifeTime": true, "lifeTime": 2, "startDelay": 1, "soundTime": [1.5, 3.2] }, { "id": 10, "isAutoLifeTime": true, "lifeTime": 2 }""");
        foreach (var rows in new[] { loader, Stored(loader) })
        {
            Assert.Equal([4.2f, 0, 3.2f, 2], rows._effectDataDict!.Values.Select(row => row.lifeTime));
            Assert.Same(rows.GetEffect(8), rows.GetEffect(7)!.GetQualityEffectData(EffectData.QualityID.Low));
            // A variant id without a row gives null; there is no fallback to the effect itself.
            Assert.Null(rows.GetEffect(7)!.GetQualityEffectData(EffectData.QualityID.High));
        }
    }

    [Fact]
    public void The_first_of_two_effects_with_the_same_id_stays()
    {
        var loader = Read(Effects("""{ "id": 7 }, { "id": 0 }"""), """{ "id": 7 }""");
        Assert.IsType<EffectLinkData>(Assert.Single(loader._effectDataDict!).Value);
        // The text up to the first ": " is cut off, leaving the message itself. Link rows are
        // added before sound rows, so the sound is the duplicate.
        Assert.Equal(["id zero : 0 - Link", "Duplicate Keys : 7 - Sound"], DataManager.Instance.ErrorTracker.Lines.Select(line => line[(line.IndexOf(": ") + 2)..]));
        var refused = new EffectLinkData { id = 7 };
        // The returned object does not show whether the row was added: a refused row comes back
        // too, and only a lookup tells.
        Assert.Same(refused, loader.AddEffectFromEditor(refused));
        Assert.NotSame(refused, loader.GetEffect(7));
    }

    [Fact]
    public void EngineConvert_pads_the_value_lists_of_effect_actions()
    {
        var action = new EffectActionData { value2 = [0.2f, 0.2f], value3 = [2, 2, 2], addAction = [] };
        action.SetLifeTime(1.5f);
        // The second pass proves that converting again changes nothing; padding that always
        // appended would make the lists longer.
        for (var i = 0; i < 2; i++)
        {
            Assert.True(action.EngineConvert());
            Assert.Equal([0, 0, 0, 0], action.value1!);
            // Missing values are filled with 0 up to a fixed length of 5 here and 4 for value1. In
            // value3 the fourth value is the lifetime, 1.5.
            Assert.Equal([0.2f, 0.2f, 0, 0, 0], action.value2!);
            Assert.Equal([2, 2, 2, 1.5f], action.value3!);
            Assert.Equal([0], action.addAction!);
        }
    }

    /// <summary>
    /// INT and FLOAT need two numbers, so one FLOAT is too few; COLOR needs at least four for a
    /// single color. TEXTURE is refused even with enough numbers.
    /// </summary>
    [Theory]
    [InlineData(ePropertyDataType.INT, new[] { 1.9f, -1.9f }, true)]
    [InlineData(ePropertyDataType.FLOAT, new[] { 1f }, false)]
    [InlineData(ePropertyDataType.COLOR, new[] { 1f, 1, 1 }, false)]
    [InlineData(ePropertyDataType.VECTOR, new[] { 1f, 1, 1, 1 }, true)]
    [InlineData(ePropertyDataType.TEXTURE, new[] { 1f, 1, 1, 1 }, false)]
    [InlineData(ePropertyDataType.FLOAT, null, false)]
    public void Material_effects_need_a_start_and_an_end_value(ePropertyDataType type, float[]? data, bool playable)
    {
        var material = new EffectMaterialData { propertyType = type, propertyData = data?.ToList(), fadeIn = 3 };
        Assert.Equal(playable, material.EngineConvert());
        // With no lifetime set, fadeIn is cut from 3 to 0, even for rows that turn out unplayable.
        // Null data ends the conversion before that, so the 3 remains.
        Assert.Equal(data == null ? 3 : 0, material.fadeIn);
        // Fractions are cut toward zero: 1.9 becomes 1 and -1.9 becomes -1.
        if (type == ePropertyDataType.INT)
            Assert.Equal((1, -1), ((int)material.from!, (int)material.to!));
    }

    [Fact]
    public void Editor_ids_of_effects_are_numbers()
    {
        var id = new EffectData.EditorDataID(42);
        Assert.Throws<FormatException>(() => id.SetIDFrom("x"));
        Assert.Equal("42", id.ToString());
        // A text without the effect tables has to throw instead of giving an empty loader.
        Assert.ThrowsAny<Exception>(() => Read(NoSounds));
    }
}
