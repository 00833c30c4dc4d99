/*
 * Feeds the model, template and material readers with data built in memory. Glb assembles a small
 * binary glTF file, which the tests read directly, load through a template by way of the asset
 * source Files, or cut short. The expected positions follow from the numbers in Glb, so a change
 * there must be carried over to the assertions.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Engine;

namespace EngineTests;

public sealed class ModelReaderTests : HeadlessGame
{
    /// <summary>Returns a glTF file with a triangle that faces +z, on a node "Flag" that rises by 3 units in a second.</summary>
    static byte[] Glb()
    {
        // Nine numbers for three vertices, then two key times (0 and 1) and two translations that
        // go from y 0 to y 3. The 17 floats fill 68 bytes, which is where the last buffer view
        // starts. The file has no normals, so the one checked later must come from the reader.
        float[] numbers = [0, 0, 0, 1, 0, 0, 0, 2, 0, 0, 1, 5, 0, 0, 5, 3, 0];
        // The indices 0, 1, 2 as 16-bit little-endian values take 6 bytes. Two zero bytes pad the
        // data to 76, a multiple of four.
        byte[] data = [.. MemoryMarshal.AsBytes<float>(numbers), 0, 0, 1, 0, 2, 0, 0, 0];
        var json = """
            {"asset":{"version":"2.0"},"scene":0,"scenes":[{"nodes":[0]}],
            "nodes":[{"name":"Top","children":[1]},{"name":"Flag","mesh":0,"translation":[5,0,0]}],
            "meshes":[{"name":"Cloth","primitives":[{"attributes":{"POSITION":0},"indices":3}]}],
            "animations":[{"name":"rise","channels":[{"sampler":0,"target":{"node":1,"path":"translation"}}],"samplers":[{"input":1,"output":2}]}],
            "buffers":[{"byteLength":76}],
            "bufferViews":[{"buffer":0,"byteOffset":0,"byteLength":36},{"buffer":0,"byteOffset":36,"byteLength":8},{"buffer":0,"byteOffset":44,"byteLength":24},{"buffer":0,"byteOffset":68,"byteLength":6}],
            "accessors":[{"bufferView":0,"componentType":5126,"count":3,"type":"VEC3","min":[0,0,0],"max":[1,2,0]},
            {"bufferView":1,"componentType":5126,"count":2,"type":"SCALAR","min":[0],"max":[1]},
            {"bufferView":2,"componentType":5126,"count":2,"type":"VEC3"},{"bufferView":3,"componentType":5123,"count":3,"type":"SCALAR"}]}
            """;
        // Chunks in a binary glTF file are aligned to 4 bytes, and JSON is padded with spaces.
        // Characters can be counted as bytes because the text is pure ASCII.
        var text = Encoding.UTF8.GetBytes(json.PadRight((json.Length + 3) / 4 * 4));
        // 12 bytes of file header, then 8 bytes of length and type before the content of either
        // chunk.
        var glb = new byte[12 + 8 + text.Length + 8 + data.Length];
        var at = 0;
        // The three words of the file header, followed by the length and type of the JSON chunk.
        foreach (var word in (uint[])[0x46546C67, 2, (uint)glb.Length, (uint)text.Length, 0x4E4F534A])
            Put(word);
        text.CopyTo(glb, at);
        at += text.Length;
        Put((uint)data.Length);
        Put(0x004E4942);
        data.CopyTo(glb, at);
        return glb;

        // Writes at the shared position and moves it on, so the order of the calls is the layout
        // of the file.
        void Put(uint word)
        {
            BinaryPrimitives.WriteUInt32LittleEndian(glb.AsSpan(at), word);
            at += 4;
        }
    }

    [Fact]
    public void A_glTF_model_is_converted_to_left_handed_coordinates()
    {
        Scenes.Create("s");
        var model = ModelReader.Read("flag", Glb());
        var made = model.Instantiate();
        Assert.Equal("flag", made.Name);
        var flag = made.FindDeep("Flag")!;
        // The conversion negates x: the translation 5 in the file becomes -5.
        Assert.Equal(new Vector3(-5, 0, 0), flag.Transform.Position);
        var mesh = flag.GetComponent<MeshRenderer>()!.Mesh!;
        // The vertices span x 0 to 1 and y 0 to 2. With x negated the centre is (-0.5, 1, 0), and
        // the second value is the half size.
        Assert.Equal(new Bounds(new(-0.5f, 1, 0), new(0.5f, 1, 0)), mesh.Bounds);
        Assert.Same(mesh, model.Mesh);
        // The conversion to left-handed coordinates keeps the triangle facing +z.
        Assert.Equal(Vector3.UnitZ, mesh.Normals[0]);

        var clip = model.Clip("rise")!;
        Assert.Equal((1f, "Flag"), (clip.Length, clip.Tracks[0].Node));
        // The flag rises 3 units a second and reaches 1.5 after half a second. That this is entry
        // 15 means the track holds 30 positions a second.
        Assert.Equal(new Vector3(-5, 1.5f, 0), clip.Tracks[0].Positions![15]);
    }

    sealed class Files : IAssetSource
    {
        /// <summary>
        /// Ignoring case lets the path "Models/Flag" in the template find the key "models/flag".
        /// </summary>
        public readonly Dictionary<string, Asset> All = new(StringComparer.OrdinalIgnoreCase);
        /// <summary>
        /// Gives null for an unknown path and also for an asset of another type.
        /// </summary>
        public T? Load<T>(string path) where T : Asset => All.GetValueOrDefault(path) as T;
    }

    [Fact]
    public void A_template_creates_an_animated_model_and_attaches_objects_to_its_nodes()
    {
        Scenes.Create("s");
        var files = new Files();
        // The keys carry no file extension, though the names given to AssetKinds.Read do. The
        // model and its controller are separate entries, "models/flag" and "flag".
        files.All["models/flag"] = AssetKinds.Read("flag.glb", Glb());
        files.All["flag"] = new Template("flag", "<controller><state name=\"rise\"/></controller>");
        files.All["gold"] = AssetKinds.Read("gold.mat",
            "<material blending=\"Additive\" twoSided=\"1\"><color name=\"_TintColor\" value=\"FF0000\"/><float name=\"_Gloss\" value=\"0.5\"/></material>"u8.ToArray());
        // The list of sources is shared by the whole program, so the finally block takes this one
        // out even if an assertion fails.
        Assets.AddSource(files);
        try
        {
            var made = new Template("post", """
                <model file="Models/Flag" controller="flag" name="Post" pos="0 1 0" layer="CharacterMesh">
                  <at node="Flag"><obj name="Bell" pos="0 2 0"><comp class="MeshRenderer" Material="gold"/></obj></at>
                </model>
                """).Instantiate();
            // 30 steps of 1/60 second make the half second, and one more frame is run. The
            // tolerance below covers a frame of movement, 3 / 60 = 0.05.
            Frames(31);
            var bell = made.FindDeep("Bell")!;
            // After half a second the flag has risen by 1.5 units, and the attached bell with it.
            Assert.Equal(4.5f, bell.Transform.Position.Y, 0.06f);
            // The bell names no layer in the template and gets the one of the model it is attached
            // to.
            Assert.Equal(Layers.CharacterMesh, bell.Layer);
            var gold = bell.GetComponent<MeshRenderer>()!.Material!;
            Assert.Equal((Material.TransparentQueue, 0.5f, new Color(1, 0, 0)), (gold.RenderQueue, gold.Properties.GetFloat("_Gloss"), gold.Properties.GetColor("_TintColor")));
        }
        finally
        {
            Assets.RemoveSource(files);
        }
        // The unknown element is on the second line of the text, and the message must give that
        // number.
        Assert.Contains("(2)", Assert.Throws<TemplateError>(() => MaterialReader.Read("bad", "<material>\n<colour name=\"x\" value=\"1\"/></material>")).Message);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    [InlineData(900)]
    [InlineData(-10)]
    public void A_truncated_model_throws_an_error_with_its_name(int length)
    {
        var whole = Glb();
        // A negative length counts from the end, so -10 drops the last ten bytes. A length of 30
        // ends ten bytes into the JSON, after 12 bytes of file header and 8 of chunk header.
        var error = Assert.Throws<FormatException>(() => ModelReader.Read("hero_17", whole[..(length < 0 ? whole.Length + length : length)]));
        Assert.Contains("hero_17", error.Message);
    }
}
