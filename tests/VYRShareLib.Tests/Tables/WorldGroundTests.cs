/*
 * Checks area lattices, section threads, spawn positions and flight paths on small data built in
 * code. The lattice and section tests write to _file, read it back, and then read shortened data
 * that must fail. Ground supplies the navmesh for the lattice and for the spawn test. The flight
 * path test writes its bytes by hand, which pins down the file layout of each version without
 * relying on a serializer.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRShareLibTests.Tables;

/// <summary>Tests the data that servers keep about a zone: the area of each square, the thread of each section, and spawn positions.</summary>
[Collection(nameof(DataManager))]
public sealed class WorldGroundTests : IDisposable
{
    /// <summary>
    /// GetTempFileName creates the file at once, and xUnit makes a new instance per test, so
    /// Dispose has a file to delete even after a test that doesn't use it.
    /// </summary>
    readonly string _file = Path.GetTempFileName();

    public void Dispose() => File.Delete(_file);

    /// <summary>Navmesh with a square at x 0 to 40, and a separate strip at x 60 to 80.</summary>
    static Quillmarks Ground() => GroundPlan.ToMesh(1, 20, ".. .", ".. .");

    static AreaData Area(short id, float x0, float z0, float x1, float z1) => new() { areaId = id, leftBottom = new Vector3(x0, 0, z0), rightTop = new Vector3(x1, 0, z1) };

    [Fact]
    public void The_area_lattice_keeps_the_most_specific_area_of_each_square()
    {
        var lattice = AreaDataLattice.CreateLatticeDataByAreaData([Area(1120, 8, 8, 20, 20), Area(1110, 2, 2, 10.5f, 10.5f), Area(999, 0, 0, 90, 40), Area(1000, 0, 0, 30, 40)], Ground());
        // The lattice begins at -20, because each of the four areas adds a margin of 5.
        Assert.Equal((-20, -20), (lattice.offsetX, lattice.offsetZ));
        // Square (9, 9) lies in 1110 and 1120, and 1120 wins. The right edge of 1120 is exclusive,
        // so (20, 8) falls to 1000. Only 999 reaches x 35, and (-5, 0) is in no area, which gives
        // 0.
        Assert.Equal([1110, 1120, 1120, 1000, 999, 0],
            new[] { (2, 2), (9, 9), (19, 8), (20, 8), (35, 8), (-5, 0) }.Select(square => lattice.GetAreaId(square.Item1, square.Item2)));
        // Area 1110 ends at x 10.5 and covers square 10 only in part, so the square stays with
        // 1000.
        Assert.Equal((1000, 1000), (lattice.GetAreaId(10, 3), lattice.GetAreaId(0, 0)));

        // Area 1120 is in the first and the third list, and the first one decides: it becomes
        // SaftyArea, not Siege.
        lattice.SetAreaPKTypeData([1120], [1110], [1120, 1000]);
        lattice.Serialize(_file);
        var read = new AreaDataLattice();
        read.Deserialize(_file);
        // The position -0.9 is cut towards zero to square 0 and so belongs to area 1000; rounding
        // down would put it outside. Position 999 is beyond the lattice and gives Normal.
        Assert.Equal([eAreaPKType.SaftyArea, eAreaPKType.FreePK, eAreaPKType.Siege, eAreaPKType.Siege, eAreaPKType.Normal],
            new[] { new Vector3(9.9f, 5, 9), new(2, 0, 2), new(-.9f, 0, .5f), new(25, 0, 0), new(999, 0, 0) }.Select(read.GetAreaPKType));

        // One missing byte must raise an exception, not yield a lattice with a gap.
        using (var file = File.OpenWrite(_file))
            file.SetLength(file.Length - 1);
        Assert.Throws<EndOfStreamException>(() => new AreaDataLattice().Deserialize(_file));
    }

    [Fact]
    public void Section_thread_data_is_written_to_and_read_from_a_file()
    {
        // The index holds x in the upper 16 bits and y in the lower 16. Taken apart, x keeps its
        // sign but y doesn't: -1 gives x -1 and y 65535.
        Assert.Equal((3 * 65536) + 7, SectionThreadInfo.GetIdx(3, 7));
        SectionThreadInfo.GetXY(-1, out var x, out var y);
        Assert.Equal((-1, 65535), (x, y));

        var info = new SectionThreadInfo { nSectionX = 2, offsetY = -4, sectionThreadId = { [1] = 5 }, boundray = { [3] = [8, 9] }, sectionLayer = { [1] = 2 } };
        // The test doesn't close the streams itself. It relies on Serialize and Deserialize to do
        // so, since the file is opened again right after.
        info.Serialize(File.Create(_file));
        var read = new SectionThreadInfo();
        read.Deserialize(File.OpenRead(_file));
        Assert.Equal(2, read.nSectionX);
        Assert.Equal(-4, read.offsetY);
        Assert.Equal(5, read.sectionThreadId[1]);
        Assert.Equal(2, read.sectionLayer[1]);
        // Sorted, so that the order in which the values come back doesn't matter.
        Assert.Equal([8, 9], read.boundray[3].Order());

        var bytes = File.ReadAllBytes(_file);
        // Turns the data into an older version, which ends before sectionLayer. The 12 bytes cut
        // off are its count, key and value. Cutting 20 bytes reaches into the data before it,
        // which must throw.
        bytes[0] = 1;
        var old = new SectionThreadInfo();
        old.Deserialize(new MemoryStream(bytes[..^12]));
        Assert.Empty(old.sectionLayer);
        Assert.Throws<EndOfStreamException>(() => old.Deserialize(new MemoryStream(bytes[..^20])));
    }

    [Fact]
    public void Characters_spawn_only_on_the_navmesh()
    {
        var ground = Ground();
        PathFindManager.Instance.AddNavMesh(ground);
        // x 50 lies in the gap, 10 away from either part of the navmesh, which is too far to be
        // moved onto it.
        Assert.False(new SpawnData { pos = new Vector3(50, 0, 20) }.InitCenterPosition(ground));
        // Without a successful InitCenterPosition there is no position to give.
        Assert.False(new SpawnData().GetPosition(ground, ulong.MaxValue, out var none));
        Assert.Equal(Vector3.Zero, none.clampedPosition);

        // The point is 3 beyond the edge at x 40, so it is moved to (40, 0, 20) and loses its
        // height. The radius of 60 also reaches the separate strip.
        var spawner = new SpawnData { pos = new Vector3(43, 9, 20), spawnRadius = 60, spawnPositionType = eSpawnPositionType.Center };
        Assert.True(spawner.InitCenterPosition(ground));
        Assert.True(spawner.GetPosition(ground, ulong.MaxValue, out var centre));
        Assert.Equal(0, Vector3.Distance(new Vector3(40, 0, 20), centre.clampedPosition), 0.002f);

        spawner.spawnPositionType = eSpawnPositionType.Random;
        var places = Enumerable.Range(0, 500).Select(_ => spawner.GetPosition(ground, ulong.MaxValue, out var place) ? place.clampedPosition : Vector3.Zero).ToList();
        // Although the radius covers the strip at x 60 to 80, places stay on the square that holds
        // the centre.
        Assert.All(places, place => Assert.True(place is { X: >= 0 and <= 40.01f, Y: 0, Z: >= 0 and <= 40.01f }));
        // At least one of the 500 places must be far from the centre, or the radius would have no
        // effect.
        Assert.Contains(places, place => Vector3.Distance(place, centre.clampedPosition) > 20);
    }

    [Fact]
    public void GetGroupSpawner_returns_the_nearest_spawner_regardless_of_height()
    {
        SpawnData At(short group, float x, float y) => new() { spawnGroupId = group, pos = new Vector3(x, y, 0) };
        var area = new AreaSettingData();
        Assert.Null(area.GetGroupSpawner(1, default));
        area.linkedSpawners = [At(2, 0, 0), At(1, 3, 0), At(1, -3, 90), At(1, 4, 0)];
        // The spawner at distance 0 has the wrong group. Those at x 3 and -3 are equally near once
        // height 90 is ignored, and the first one wins.
        Assert.Same(area.linkedSpawners[1], area.GetGroupSpawner(1, default));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(5)]
    public void Flight_paths_are_read_from_each_file_version(int version)
    {
        using var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        writer.Write(version);
        if (version > 2)
            writer.Write(new DateTime(2026, 1, 2).Ticks);
        writer.Write(1);
        if (version >= 2)
            writer.Write(2.5f);
        // Length of the name in bytes, not characters: two characters of three UTF-8 bytes each.
        // The bytes follow without a prefix of their own.
        writer.Write(6);
        writer.Write("하늘"u8);
        writer.Write(7);
        writer.Write(3f);
        foreach (var list in (float[][])[[1, 2, 3], [4], [5]])
        {
            // The count is in entries, not floats: the first list holds one vector of three
            // floats.
            writer.Write(1);
            foreach (var value in list)
                writer.Write(value);
        }
        writer.Write(1); writer.Write(.5f); writer.Write(11); writer.Write(2f); writer.Write(true);
        writer.Write(1); writer.Write(12); writer.Write(.6f); writer.Write(false); writer.Write(1f); writer.Write(2f); writer.Write(3f);
        if (version >= 4)
        {
            writer.Write(1);
            foreach (var value in new float[] { .7f, 60, 1, 2, 3, 4, 5, 6 })
                writer.Write(value);
        }
        // Events came with version 5 but stand before the random positions of version 3, so a
        // reader can't take the optional blocks in version order.
        if (version >= 5) { writer.Write(1); writer.Write(.8f); writer.Write(13); }
        if (version >= 3) { writer.Write(1); writer.Write(7f); writer.Write(8f); writer.Write(9f); }

        var bytes = stream.ToArray();
        var data = new VYRFlightPathData();
        var source = new MemoryStream(bytes);
        Assert.True(data.Deserialize(source));
        // Nothing may be left over, which would mean that a block was skipped.
        Assert.Equal(bytes.Length, source.Position);
        var path = data.flightPaths![7];
        Assert.Equal("하늘", path.name);
        Assert.Equal(3f, path.totalTime);
        Assert.Equal(new Vector3(1, 2, 3), path.vectorPath[0]);
        Assert.Equal(11, path.aniTimes[0].Value.id);
        Assert.Equal(12, path.effectTimes[0].Value.id);
        Assert.Equal((version >= 4 ? 1 : 0, version >= 5 ? 1 : 0, version >= 3 ? 1 : 0), (path.cameraTimes.Count, path.eventTimes.Count, path.randomPos.Count));
        if (version >= 4)
            Assert.Equal((new Vector3(4, 5, 6), 2026), (path.cameraTimes[0].Value.position, data.navMeshCreateTime.Year));
        // A cut file gives false, not an exception, and the paths from the earlier successful read
        // are dropped too.
        Assert.False(data.Deserialize(new MemoryStream(bytes[..^1])));
        Assert.Empty(data.flightPaths);
    }
}
