/*
 * Runs the real bundle step on a small source tree in a temporary folder and inspects what it
 * writes. The constructor lays down valid sources, and each test adds or changes files with Put
 * before it calls Build, which runs the step and returns the hash of each bundle in the patch
 * list. The test framework creates a new instance for each test, so no test sees another's files,
 * and Dispose deletes the tree.
 */
using System.Text.Json;
using Builder.Bundles;
using Engine;

namespace Builder.Tests;

public sealed class BundleStepTests : IDisposable
{
    readonly string _root = Directory.CreateTempSubdirectory("bundles").FullName;

    string Folder => Path.Combine(_root, "patch", "bundles", "1", BundleStep.Platform);

    public BundleStepTests()
    {
        Put("artifacts/content/pictures/icons/UI/Pet/cat.png", "cat");
        Put("artifacts/content/models/house.glb", "house");
        // The scene refers to a model in different case, and to one that no file provides, which
        // must not stop the build.
        Put("content/scenes/10Lobby.xml", """<scene><model file="Models/House"/><model file="models/none"/></scene>""");
        Put("content/ui/Pet/PetWindow.xml", "<ui/>");
        Put("content/movies/opening.mp4", "film");
    }

    public void Dispose() => Directory.Delete(_root, recursive: true);

    [Fact]
    public void Each_folder_becomes_a_bundle_and_only_changed_ones_are_rebuilt()
    {
        var first = Build();
        // Bundle names are in lower case and the list is in order. Pictures and window layouts of
        // the same UI folder share one bundle: cat.png and PetWindow.xml both go to ui/pet.
        Assert.Equal(["map/10lobby", "models", "ui/pet"], first.Keys);
        var lobby = AssetBundle.Open("map/10lobby", PathOf("map/10lobby"))!;
        Assert.Equal(["10Lobby.xml"], lobby.Files);
        Assert.Equal(first["map/10lobby"], lobby.Hash);
        lobby.Unload(true);

        // The manifest is itself a bundle, in a file named after the platform.
        var list = AssetBundle.Open("manifest", PathOf(BundleStep.Platform))!;
        var manifest = BundleManifest.Parse(list.Load<TextAsset>(BundleManifest.AssetName)!.Text);
        list.Unload(true);
        // Compares in order, so the manifest must list the bundles in the same order as the patch
        // list, with equal hashes.
        Assert.Equal(first.Values, manifest.Names.Select(manifest.HashOf));
        Assert.Equal(["models"], manifest.AllDependenciesOf("map/10lobby"));

        // Remembers the write times, because an equal hash alone would not show that a bundle was
        // left untouched.
        var written = first.Keys.ToDictionary(name => name, name => File.GetLastWriteTimeUtc(PathOf(name)));
        Put("content/ui/Pet/PetWindow.xml", "<ui name=\"new\"/>");
        // This was the only file of the models bundle, so the next build must drop the bundle from
        // the list and delete its file.
        File.Delete(Path.Combine(_root, "artifacts/content/models/house.glb"));
        var second = Build();
        Assert.Equal(["map/10lobby", "ui/pet"], second.Keys);
        // The scene's own file is unchanged, so its bundle keeps its hash although the model it
        // refers to is gone.
        Assert.Equal(first["map/10lobby"], second["map/10lobby"]);
        Assert.NotEqual(first["ui/pet"], second["ui/pet"]);
        Assert.Equal(written["map/10lobby"], File.GetLastWriteTimeUtc(PathOf("map/10lobby")));
        Assert.False(File.Exists(PathOf("models")));
    }

    [Fact]
    public void Movies_are_listed_with_their_checksums()
    {
        Build();
        var list = File.ReadAllBytes(Path.Combine(_root, "patch", "external", "external.md5"));
        // The name is preceded by its length, 0b or 11 bytes for opening.mp4, and followed by the
        // MD5 of the movie's content.
        Assert.Equal("010000000b" + Convert.ToHexStringLower("opening.mp4"u8) + Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData("film"u8)),
            Convert.ToHexStringLower(list));
    }

    [Fact]
    public void Two_files_with_the_same_name_in_a_bundle_are_refused()
    {
        // Lies in another picture folder and differs in case from the cat.png of the constructor,
        // but both end up as the same name in ui/pet.
        Put("artifacts/content/pictures/views/UI/Pet/Cat.png", "cat");
        Assert.Throws<BundleSourceException>(Build);
    }

    /// <summary>
    /// Each case writes one file and gives the exact message expected, or null if the build must
    /// succeed. Most cases also contain a valid reference, which must not be reported. The fragment
    /// case shows that the default after the bar in a placeholder is checked, and the last case
    /// that a value which a fragment uses only as a key is not taken for a sprite.
    /// </summary>
    [Theory]
    [InlineData("tables/GameData/Quest_Zone.json", """{ "Quests": [ { "questId": 7, "texture": "UI/Pet/cat" }, { "questId": 8, "texture": "UI/Pet/cta" } ] }""", "Quest_Zone.json [questId 8].texture: there is no UI/Pet/cta")]
    [InlineData("tables/GameData/Skills.json", """[ { "id": 1, "icon": "cat" }, { "id": 2, "icon": "icon_star" }, { "id": 3, "icon": "cta" } ]""", "Skills.json [id 3].icon: there is no cta")]
    [InlineData("tables/GameData/SkillAniData.json", """[ { "id": 1, "name": "fangs" }, { "id": 2, "name": "fangz" } ]""", "SkillAniData.json [id 2].name: there is no fangz")]
    [InlineData("ui/Pet/WindowPet.xml", "<ui sprite=\"icon_star\">\n<btn icon=\"menu_notes\"/></ui>", "content/ui/Pet/WindowPet.xml(2): there is no sprite menu_notes")]
    [InlineData("ui/Pet/WindowPet.xml", "<ui>\n<lable text=\"a\"/><comp class=\"Pet\"><tricks/></comp><price/></ui>", "content/ui/Pet/WindowPet.xml(2): there is no element lable")]
    [InlineData("effects/spark.xml", "<obj><sparc/></obj>", "content/effects/spark.xml(1): there is no element sparc")]
    [InlineData("ui/fragments/pets.xml", "<fragments><pet><sprite sprite=\"{icon|icon_stra}\"/></pet></fragments>", "content/ui/fragments/pets.xml(1): there is no sprite icon_stra")]
    [InlineData("ui/Pet/WindowPet.xml", "<ui><price icon=\"spr_price\"/></ui>", null)]
    public void References_to_unknown_sprites_or_clips_are_refused(string file, string text, string? message)
    {
        // These sources supply the valid names for all cases: the sprite icon_star, the clip fangs
        // and the element price.
        Put("artifacts/content/pictures/atlas/icons.atlas", "page icons-0.png 64 64\nicon_star 0 0 0 32 32 2\n");
        Put("content/animation/monster_clips.xml", """<clips><skills><clip clipNamed="fangs" clipPath="fangs"/></skills></clips>""");
        Put("content/ui/fragments/price.xml", """<fragments><price><sprite key="{icon}" sprite="icon_star"/></price></fragments>""");
        Put("content/" + file, text);
        // Without an exception both sides are null, which is how the last case passes.
        Assert.Equal(message, Record.Exception(() => Build())?.Message);
    }

    [Fact]
    public void Duplicate_text_keys_are_refused()
    {
        // The quoted value contains a comma and a line break, so the second line of the entry must
        // not be read as a key of its own.
        Put("texts/a.csv", "KEY,English\none,1\ntwo,\"2,\ntwo\"\n");
        Put("texts/b.csv", "KEY,English\ntwo,zwei\n");
        var files = new[] { "a", "b" }.Select(name => Path.Combine(_root, "texts", name + ".csv"));
        // The message must end with the file that had the key first, so that both places can be
        // found.
        Assert.EndsWith("a.csv too", Assert.Throws<BundleSourceException>(() => TextTable.Join(files)).Message);
    }

    /// <summary>
    /// Runs the step with a new instance, so a second call can only know of the first through the
    /// files on disk. The result maps bundle names to hashes and fails if a name is listed twice.
    /// </summary>
    Dictionary<string, string> Build()
    {
        new BundleStep(_root, Path.Combine(_root, "patch")).Run();
        using var list = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(Folder, "patchlist.json")));
        return list.RootElement.GetProperty("AllBundleInfo").EnumerateArray()
            .ToDictionary(bundle => bundle.GetProperty("Name").GetString()!, bundle => bundle.GetProperty("Hash").GetString()!);
    }

    string PathOf(string bundle) => Path.Combine(Folder, bundle + ".bundle");

    /// <summary>
    /// Creates missing folders and overwrites an existing file, which is how a test changes a
    /// source between two builds.
    /// </summary>
    void Put(string path, string text)
    {
        var full = Path.Combine(_root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }
}
