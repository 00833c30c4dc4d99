/*
 * Writes small bundles to one path in the user folder, opens them again and checks what can be
 * loaded. Write replaces the file and closes it before the test reads it, and returns the hash
 * that the opened bundle must report. The tests cover lookup by name and type, templates that pull
 * in further assets, damaged files and a failing download.
 */
using System.Text;
using Engine;

namespace EngineTests;

public sealed class BundleTests : HeadlessGame
{
    static readonly (string, byte[])[] Files =
    [
        ("Door.xml", "<obj name=\"door\"/>"u8.ToArray()),
        ("door.txt", Encoding.UTF8.GetBytes("문")),
        ("noise.bytes", [.. Enumerable.Range(0, 5000).Select(i => (byte)(i * i >> 3))]),
    ];

    static string BundlePath => Path.Combine(UserFiles.Folder, "test.bundle");

    string Write(IEnumerable<(string, byte[])> files)
    {
        using var stream = File.Create(BundlePath);
        return BundleFormat.Write(stream, files);
    }

    [Fact]
    public void Bundles_load_assets_by_name_and_type_and_are_written_reproducibly()
    {
        var hash = Write(Files);
        var first = File.ReadAllBytes(BundlePath);
        // The files are given in reverse, so equal bytes show that the order of the input does not
        // reach the bundle.
        Assert.Equal(hash, Write(Files.Reverse()));
        Assert.Equal(first, File.ReadAllBytes(BundlePath));

        var bundle = AssetBundle.Open("props", BundlePath)!;
        Assert.Equal(hash, bundle.Hash);
        // Door.xml and door.txt differ only in case and extension, so the requested type decides
        // which one is loaded.
        Assert.Equal("문", bundle.Load<TextAsset>("DOOR")!.Text);
        Assert.Same(bundle.Load<Template>("door"), bundle.Load<Template>("Door"));
        Assert.Equal(Files[2].Item2, bundle.LoadAsync<TextAsset>("noise").Asset!.Bytes);
        Assert.Null(bundle.Load<Texture>("door"));
        bundle.Unload(true);
        Assert.True(bundle == null);
    }

    [Fact]
    public void A_template_loads_the_assets_that_it_names_and_keeps_them_in_memory()
    {
        Write([("house.xml", "<obj name='props/lamp'><obj name='1/2'/><obj name='props/door'/></obj>"u8.ToArray()),
            ("door.xml", "<obj name='props/knob'/>"u8.ToArray()), ("lamp.txt", "lamp"u8.ToArray()), ("knob.txt", "knob"u8.ToArray())]);
        var bundle = AssetBundle.Open("props", BundlePath)!;
        // Weak references let the test watch the parts without keeping them alive itself. Only the
        // house template, held until KeepAlive, should do that. ReadPart cuts "1/2" to "2", which
        // is not in the bundle, so its reference is empty from the start.
        var read = new Dictionary<string, WeakReference>();
        var house = (Template)bundle.LoadAsync("house", typeof(Asset), ReadPart).Asset!;
        Assert.Equal(["1/2", "props/door", "props/knob", "props/lamp"], read.Keys.Order(StringComparer.Ordinal));
        EngineObject.DestroyNow(house.Instantiate());
        GC.Collect();
        Assert.All(read, part => Assert.Equal(part.Key != "1/2", part.Value.IsAlive));
        GC.KeepAlive(house);

        Asset? ReadPart(string path)
        {
            var part = bundle.Load<Asset>(path[(path.IndexOf('/') + 1)..]);
            lock (read) read.Add(path, new WeakReference(part));
            return part;
        }
    }

    [Fact]
    public void A_damaged_bundle_is_refused_or_loses_only_the_damaged_asset()
    {
        Write(Files);
        var whole = File.ReadAllBytes(BundlePath);
        foreach (var length in (int[])[0, 3, 20, 60, whole.Length - 1])
        {
            File.WriteAllBytes(BundlePath, whole[..length]);
            Assert.Null(AssetBundle.Open("props", BundlePath));
        }
        // The fixed seed makes a failure repeatable. Each round flips one bit, after which noise
        // may be missing but must not load with wrong bytes.
        var random = new Random(1);
        for (var i = 0; i < 300; i++)
        {
            var damaged = whole.ToArray();
            damaged[random.Next(damaged.Length)] ^= (byte)(1 << random.Next(8));
            File.WriteAllBytes(BundlePath, damaged);
            var bundle = AssetBundle.Open("props", BundlePath);
            if (bundle == null)
                continue;
            var noise = bundle.Load<TextAsset>("noise");
            Assert.True(noise == null || noise.Bytes.AsSpan().SequenceEqual(Files[2].Item2));
            bundle.Unload(true);
        }
        // How many errors were logged depends on which bits were hit, so they are dropped instead
        // of expected one by one.
        Errors.Clear();
    }

    [Fact]
    public void A_web_request_reports_an_unexpected_exception_as_its_error()
    {
        // The null argument provokes the exception. No frame runs while the test waits, so the
        // request must finish without the frame loop.
        using var request = WebRequest.Bundle("http://127.0.0.1/door", "door", null!, BundleCache.Current);
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, TimeSpan.FromSeconds(20)));
        Assert.NotNull(request.Error);
    }
}
