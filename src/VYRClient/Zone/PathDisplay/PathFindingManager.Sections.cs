using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// For developers: draws the borders of the server's zone sections on the ground around the player.
public partial class PathFindingManager
{
    const int SectionSize = 30, FirstSpareLine = -123, LastSpareLine = 147;
    const float LineWidth = 0.5f, SpareWidth = 0.25f, SpareDistance = 3;

    static readonly Color LineColor = new(1, 0.85f, 0.3f), SpareColor = new(0.4f, 0.8f, 1), BoundaryColor = new(1, 0.35f, 0.25f);

    readonly List<Vector3> sectionThreadBoundaryList = [];
    bool _showSection;
    Coroutine? CoShowSection;
    SceneObject? sectionDrawRoot, sectionThreadBoundary;

    public bool showSection
    {
        get => _showSection;
        set
        {
            _showSection = value;
            ShowSection(value);
        }
    }

    public void ShowSection(bool showSection)
    {
        StopCoroutine(CoShowSection);
        CoShowSection = null;
        // Draws the borders of the sections, or removes them if showSection is false.
        CreateSectionLine(drawSection: showSection, spare: showSection);
        if (showSection)
        {
            SendAskSectionInfo();
            CoShowSection = StartCoroutine(FollowSection());
        }
        else
        {
            // Removes the coloured areas from the sections at the edge of the zone's ground.
            CreateSectionThreadBoundary(drawSectionThreadBoundary: false);
        }
    }

    public void SendAskSectionInfo() => NetworkManager.Instance.SendPacket(new CS_CheatAskSectionThreadInfo());

    /// <summary>Draws lines on the borders between the sections, or removes the lines if <paramref name="drawSection"/> is false.</summary>
    /// <param name="spare">true to also draw a thinner line on each side of every border, false to draw only the borders</param>
    public void CreateSectionLine(bool drawSection, bool spare)
    {
        Destroy(sectionDrawRoot);
        sectionDrawRoot = null;
        if (!drawSection)
            return;
        sectionDrawRoot = new SceneObject(nameof(sectionDrawRoot), Object);
        // The grid has two sets of parallel lines, at right angles.
        foreach (var (name, degrees) in new[] { ("right", 0f), ("left", -90f) })
        {
            var side = new SceneObject(name, sectionDrawRoot);
            for (var spareLine = FirstSpareLine; spareLine <= LastSpareLine; spareLine += SectionSize)
            {
                var border = spareLine + SpareDistance;
                AddLine(side, border, LineWidth, LineColor);
                if (!spare)
                    continue;
                AddLine(side, border + SpareDistance, SpareWidth, SpareColor);
                AddLine(side, border - SpareDistance, SpareWidth, SpareColor);
            }
            side.Transform.LocalAngles = new Vector3(0, degrees, 0);
        }
    }

    static void AddLine(SceneObject side, float z, float width, Color color) =>
        AddPlate(side, new Vector3(0, 0, z), new Vector2(SectionSize * 10, width), color);

    IEnumerator FollowSection()
    {
        // Section around which the lines lie. CreateSectionLine draws them around section (0, 0).
        (int X, int Z) last = default;
        while (true)
        {
            if (ZonePlayer.OwnCharacter is { } player)
            {
                var position = player.GetLocomotion().Position;
                (int X, int Z) section = ((int)(position.X / SectionSize), (int)(position.Z / SectionSize));
                if (section != last && sectionDrawRoot != null)
                    sectionDrawRoot.Transform.Position = new Vector3(section.X * SectionSize, OnGround(position).Y, section.Z * SectionSize);
                last = section;
            }
            yield return Waiters.Seconds(1);
        }
    }

    /// <summary>Marks the sections at the edge of the zone's ground.</summary>
    /// <param name="boundaries">indices of the sections, in X and Z</param>
    public void CreateSectionList(List<VYRVector> boundaries)
    {
        sectionThreadBoundaryList.Clear();
        foreach (var section in boundaries)
        {
            var isAtEdge = section.nodeIndex != 0;
            if (isAtEdge)
                sectionThreadBoundaryList.Add(new Vector3(section.X * SectionSize, 0, section.Z * SectionSize));
        }
        CreateSectionThreadBoundary(drawSectionThreadBoundary: true);
    }

    /// <summary>Colours the sections at the edge of the zone's ground, or removes the colour.</summary>
    public void CreateSectionThreadBoundary(bool drawSectionThreadBoundary)
    {
        Destroy(sectionThreadBoundary);
        sectionThreadBoundary = null;
        if (!drawSectionThreadBoundary)
            return;
        sectionThreadBoundary = new SceneObject("SectionThreadBoundary", Object);
        foreach (var corner in sectionThreadBoundaryList)
        {
            var middle = OnGround(corner + new Vector3(SectionSize / 2f, 0, SectionSize / 2f));
            AddPlate(sectionThreadBoundary, middle, new Vector2(SectionSize), BoundaryColor);
        }
    }

    /// <summary>Adds a flat, transparent rectangle a little above the ground.</summary>
    static void AddPlate(SceneObject parent, Vector3 middle, Vector2 size, Color color)
    {
        const float above = 0.15f, seeThrough = 0.45f;
        var x = size.X / 2;
        var z = size.Y / 2;
        var mesh = new Mesh("Plate") { Vertices = [new(-x, 0, -z), new(-x, 0, z), new(x, 0, z), new(x, 0, -z)], Triangles = [0, 1, 2, 0, 2, 3] };
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        var plate = new SceneObject("Plate", parent);
        plate.Transform.LocalPosition = middle + new Vector3(0, above, 0);
        var renderer = plate.AddComponent<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = new Material("Plate", Shading.Unlit) { Color = color with { A = seeThrough }, Blending = Blending.Alpha };
    }
}
