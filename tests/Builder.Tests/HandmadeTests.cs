/*
 * Runs the build steps for models, sounds and sprites against a temporary folder laid out like the
 * repository, and checks which file wins when content/ holds a handmade one. The test framework
 * makes a new instance for each test case, so each has its own root, which Dispose deletes. Tests
 * place their inputs with Put, run a step or a check, and then look at the files or the refusal
 * message. Glb and Wav build small valid inputs in memory, so that no binary samples have to be
 * stored.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Builder.Art;
using Builder.Art.Scenery;
using Builder.Bundles;
using Builder.Models;
using Builder.Sound;
using Engine;
using SkiaSharp;

namespace Builder.Tests;

/// <summary>A file in content/ replaces the output of the recipe with the same path, until the file is deleted.</summary>
public sealed class HandmadeTests : IDisposable
{
    readonly string _root = Directory.CreateTempSubdirectory("handmade").FullName;

    public void Dispose() => Directory.Delete(_root, recursive: true);

    [Fact]
    public void A_handmade_model_replaces_the_generated_one_until_it_is_deleted()
    {
        // The ball is 1 m across, as large as the triangles from Glb, so the check on size lets
        // the handmade pebble replace it.
        var pebble = new Recipe("pebble", 0.05f, 2000, () => Figure.Of(shape => shape.Add(Shape.Ball(default, 0.5f), 0x808080)));
        var made = Path.Combine(_root, "artifacts/content/models");
        // The root starts empty, so these source files must be put there before the first build.
        // They stay the same through all three builds, which leaves content/models as the only
        // input that can change the stamp.
        foreach (var source in new[] { pebble.Source, "HandmadeModel.cs" })
            Put("content/Builder/Models/" + source, ""u8);
        void Build() => new ModelStep(_root, [pebble]).Run();

        Build();
        var own = File.ReadAllBytes(Path.Combine(made, "pebble.glb"));
        var stamp = File.ReadAllText(Path.Combine(made, "stamp"));
        Put("content/models/pebble.glb", Glb("""{"name":"pebble","mesh":0}"""));
        // No recipe is called shell, so this covers a handmade model that adds to the generated
        // ones instead of replacing one.
        Put("content/models/shell.glb", Glb("""{"name":"shell","mesh":0}"""));
        Build();
        Assert.NotEqual(stamp, File.ReadAllText(Path.Combine(made, "stamp")));
        Assert.True(File.Exists(Path.Combine(made, "shell.glb")));

        // Vertex colours come from the texture, red at the left and blue at the right. The two materials share no vertices.
        var model = new SceneModel(File.ReadAllBytes(Path.Combine(made, "pebble.glb")));
        // The file from Glb has only one level of detail, yet the coarsest level must exist and
        // still hold both triangles. The texture is sampled at 0.1, 0.9 and 1.9: the first is red,
        // the second blue, and the third wraps round to 0.9 and is blue too. Each triangle
        // therefore gives red, blue, blue, with red as UnitX and blue as UnitZ.
        var coarsest = model.At(2);
        Assert.Equal([Vector3.UnitX, Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitX, Vector3.UnitZ, Vector3.UnitZ], coarsest.Colours);
        Assert.Equal([0, 1, 2, 3, 4, 5], coarsest.Indices);
        Assert.Equal(6, ModelReader.Read("pebble", File.ReadAllBytes(Path.Combine(made, "pebble.glb"))).Mesh!.Colors.Length);

        // With the handmade files gone, the build must return to exactly the bytes of the first
        // build, and must also remove the shell that no source accounts for any more.
        Directory.Delete(Path.Combine(_root, "content/models"), recursive: true);
        Build();
        Assert.Equal(own, File.ReadAllBytes(Path.Combine(made, "pebble.glb")));
        Assert.False(File.Exists(Path.Combine(made, "shell.glb")));
    }

    /// <summary>
    /// Each case gives the nodes of the file, and a part of the expected reason. Glb defines a
    /// single mesh, number 0, so mesh 7 points at nothing and the file cannot be read. The plain
    /// node with mesh 0 passes the checks on its shape, but has no animation, which monster_spider
    /// needs.
    /// </summary>
    [Theory]
    [InlineData("""{"name":"a","mesh":0},{"name":"b","mesh":0}""", "it has 2 meshes")]
    [InlineData("""{"name":"a","mesh":0,"translation":[0,1,0]}""", "a is moved, turned or scaled")]
    [InlineData("""{"name":"a"}""", "it has no mesh")]
    [InlineData("""{"name":"a","mesh":0}""", "it lacks the movement wait")]
    [InlineData("""{"name":"a","mesh":7}""", "cannot be read")]
    public void An_unusable_handmade_model_is_refused_with_the_reason(string nodes, string why)
    {
        Put("content/models/monster_spider.glb", Glb(nodes));
        var message = Assert.Throws<ModelSourceException>(() => HandmadeModel.Copy(Path.Combine(_root, "content/models/monster_spider.glb"), Models.Recipes.Find("monster_spider"))).Message;
        Assert.StartsWith("content/models/monster_spider.glb: ", message);
        Assert.Contains(why, message);
    }

    [Fact]
    public void A_model_in_centimetres_is_refused()
    {
        var hut = new Recipe("hut", 0.05f, 2000, () => Figure.Of(shape => shape.Add(Shape.Ball(default, 0.01f), 0x808080)));
        Put("content/models/hut.glb", Glb("""{"name":"hut","mesh":0}"""));
        // The triangles from Glb span 1 unit, while the ball of 0.01 is 0.02 across, and 1 / 0.02
        // gives the 50 in the message.
        Assert.Equal("content/models/hut.glb: it is 50 times as large as what it replaces: models are in metres",
            Assert.Throws<ModelSourceException>(() => HandmadeModel.Copy(Path.Combine(_root, "content/models/hut.glb"), hut)).Message);
    }

    [Fact]
    public void Handmade_images_and_sounds_replace_the_generated_ones()
    {
        // The empty files play the generated output. Herb.png must replace herb.png although the
        // case differs, ore.xml must leave ore.png in place because the extension differs, and
        // click.wav must replace click.ogg by way of the recordings folder.
        Put("artifacts/content/pictures/icons/UI/ItemStack/herb.png", ""u8);
        Put("artifacts/content/pictures/icons/UI/ItemStack/ore.png", ""u8);
        Put("artifacts/content/sounds/interface/click.ogg", ""u8);
        Put("artifacts/content/sounds/interface/open.ogg", ""u8);
        Put("content/Builder/Sound/SoundStep.cs", ""u8);
        Put("content/ui/ItemStack/Herb.png", ""u8);
        Put("content/ui/ItemStack/ore.xml", "<ui/>"u8);
        Put("content/sounds/interface/click.wav", Wav());
        new SoundStep(_root).PackRecordings();

        // PackRecordings encodes to Ogg only where ffmpeg is installed, so the expected name
        // depends on the machine.
        var extension = Ffmpeg.IsInstalled ? "ogg" : "wav";
        Assert.Equal(["artifacts/content/pictures/icons/UI/ItemStack/ore.png", $"artifacts/content/recordings/interface/click.{extension}",
            "artifacts/content/sounds/interface/open.ogg", "content/ui/ItemStack/Herb.png", "content/ui/ItemStack/ore.xml"],
            new AssetFolders(_root).Files().Select(file => Path.GetRelativePath(_root, file.Source).Replace('\\', '/')).Order(StringComparer.Ordinal));

        // Packing again after the deletion must drop the old recording, so that the generated
        // click.ogg counts again. The ending tested below includes the sounds folder, so a
        // leftover in recordings would not match it.
        File.Delete(Path.Combine(_root, "content/sounds/interface/click.wav"));
        new SoundStep(_root).PackRecordings();
        Assert.Contains(new AssetFolders(_root).Files(), file => file.Source.Replace('\\', '/').EndsWith("sounds/interface/click.ogg"));
    }

    /// <summary>
    /// All three files hold the same plain text. The .jpg is refused for its extension, the other
    /// two because their bytes are no picture and no sound.
    /// </summary>
    [Theory]
    [InlineData("ui/ItemStack/herb.jpg", "the game reads no .jpg")]
    [InlineData("ui/ItemStack/herb.png", "no size that can be shown")]
    [InlineData("sounds/click.wav", "neither WAV nor Ogg")]
    public void A_file_that_the_game_could_not_read_is_refused(string path, string why)
    {
        Put("content/" + path, "no picture"u8);
        var message = Assert.Throws<BundleSourceException>(() => HandmadeFile.Check(_root, Path.Combine(_root, "content", path))).Message;
        Assert.StartsWith($"content/{path}: ", message);
        Assert.Contains(why, message);
    }

    [Fact]
    public void Sprite_files_with_uppercase_names_are_found()
    {
        foreach (var file in new[] { "frame.png", "FRAME_PANEL.PNG", "hud.txt" })
            Put("content/sprites/" + file, ""u8);
        // Folders are listed in no fixed order, so the names are sorted by character code, which
        // puts uppercase first. The text file must be left out.
        Assert.Equal(["FRAME_PANEL.PNG", "frame.png"], HandmadeFile.PicturesIn(Path.Combine(_root, "content/sprites")).Select(Path.GetFileName).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void A_handmade_sprite_is_drawn_at_the_size_of_the_generated_one()
    {
        var theme = Theme.Load(Path.Combine(Repository.FindRoot(), "content", "theme.xml"));
        var pictures = PictureStep.Kit(new Palette(theme)).Where(picture => picture.Name is "frame_panel" or "slot").ToArray();
        using var red = new SKBitmap(3, 3);
        red.Erase(SKColors.Red);
        // Both atlases hold the same pictures, and only the second gets the red bitmap for
        // frame_panel. Its place and size must stay equal, since the 3 by 3 pixels are stretched
        // over the whole area: the centre and the corner are both red. The slot shows that other
        // sprites keep their own drawing.
        var plain = new AtlasDrawer(theme).Write(_root, "plain", pictures, []);
        var painted = new AtlasDrawer(theme, new Dictionary<string, SKBitmap> { ["frame_panel"] = red }).Write(_root, "painted", pictures, []);
        Assert.Equal(plain.Sprites["frame_panel"], painted.Sprites["frame_panel"]);
        using var page = SKBitmap.Decode(Path.Combine(_root, "painted-0.png"));
        var place = painted.Sprites["frame_panel"];
        Assert.Equal(SKColors.Red, page.GetPixel(place.X + place.Width / 2, place.Y + place.Height / 2));
        Assert.Equal(SKColors.Red, page.GetPixel(place.X, place.Y));
        Assert.NotEqual(SKColors.Red, page.GetPixel(painted.Sprites["slot"].X + 20, painted.Sprites["slot"].Y + 20));
    }

    /// <summary>A mesh as modelling programs export it: a triangle for each of two materials, a texture, no vertex colours and no levels of detail.</summary>
    static byte[] Glb(string nodes)
    {
        using var texture = new SKBitmap(2, 1);
        texture.SetPixel(0, 0, SKColors.Red);
        texture.SetPixel(1, 0, SKColors.Blue);
        var picture = texture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        // The 33 floats take 132 bytes: positions at 0 and 36, normals at 72, texture coordinates
        // at 108, and the picture follows at 132. The offsets and lengths in the JSON below repeat
        // these numbers, so change them together.
        float[] numbers = [0, 0, 0, 1, 0, 0, 0, 1, 0, /* second triangle */ 0, 0, 1, 1, 0, 1, 0, 1, 1, /* normals */ 0, 0, 1, 0, 0, 1, 0, 0, 1, /* texture coordinates */ 0.1f, 0, 0.9f, 0, 1.9f, 0];
        byte[] data = [.. MemoryMarshal.AsBytes(numbers.AsSpan()), .. picture];
        // Counts the nodes by their names, so each node needs exactly one "name". Two nodes give
        // 2, and the scene then lists 0,1.
        var count = nodes.Split("\"name\"").Length - 1;
        // Four dollar signs make four braces the mark for an inserted value, because the JSON
        // itself contains runs of three closing braces.
        var json = $$$$"""
            {"asset":{"version":"2.0"},"scene":0,"scenes":[{"nodes":[{{{{string.Join(',', Enumerable.Range(0, count))}}}}]}],"nodes":[{{{{nodes}}}}],
            "meshes":[{"primitives":[{"attributes":{"POSITION":0,"NORMAL":2,"TEXCOORD_0":3},"material":0},{"attributes":{"POSITION":1,"NORMAL":2,"TEXCOORD_0":3},"material":1}]}],
            "materials":[{"name":"Bark","pbrMetallicRoughness":{"baseColorTexture":{"index":0}}},{"name":"Leaves","pbrMetallicRoughness":{"baseColorTexture":{"index":0}}}],
            "textures":[{"source":0}],"images":[{"bufferView":2,"mimeType":"image/png"}],
            "accessors":[{"bufferView":0,"componentType":5126,"count":3,"type":"VEC3","min":[0,0,0],"max":[1,1,0]},{"bufferView":0,"byteOffset":36,"componentType":5126,"count":3,"type":"VEC3","min":[0,0,1],"max":[1,1,1]},
            {"bufferView":0,"byteOffset":72,"componentType":5126,"count":3,"type":"VEC3"},{"bufferView":1,"componentType":5126,"count":3,"type":"VEC2"}],
            "bufferViews":[{"buffer":0,"byteLength":108},{"buffer":0,"byteOffset":108,"byteLength":24},{"buffer":0,"byteOffset":132,"byteLength":{{{{picture.Length}}}}}],"buffers":[{"byteLength":{{{{data.Length}}}}}]}
            """;
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        byte[] text = Padded(Encoding.UTF8.GetBytes(json), ' '), body = Padded(data, '\0');
        writer.Write("glTF"u8);
        // These are the format version, the length of the whole file, the length of the JSON chunk
        // and its type, which reads "JSON" in little-endian order. The 28 bytes are the file
        // header of 12 and two chunk headers of 8.
        foreach (var number in new[] { 2, 28 + text.Length + body.Length, text.Length, 0x4E4F534A })
            writer.Write(number);
        writer.Write(text);
        writer.Write(body.Length);
        writer.Write(0x004E4942);
        writer.Write(body);
        return file.ToArray();

        // Fills a chunk up to a multiple of four bytes, as the GLB format demands: 5 bytes get -5
        // & 3 = 3 more, and 8 bytes get none. JSON must be filled with spaces to stay readable,
        // binary data with zeros.
        static byte[] Padded(byte[] bytes, char with) => [.. bytes, .. Enumerable.Repeat((byte)with, -bytes.Length & 3)];
    }

    static byte[] Wav()
    {
        // Wave writes to a path, so the bytes take a detour through a temporary file.
        var file = Path.GetTempFileName();
        var wave = new Wave(0.1);
        wave.Write(file);
        var bytes = File.ReadAllBytes(file);
        File.Delete(file);
        return bytes;
    }

    /// <summary>
    /// Creates missing folders and overwrites an existing file, so tests can name any path below
    /// the root in any order.
    /// </summary>
    void Put(string path, ReadOnlySpan<byte> bytes)
    {
        var full = Path.Combine(_root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllBytes(full, bytes);
    }
}
