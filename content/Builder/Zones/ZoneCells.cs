using System.Numerics;
using System.Text;
using Engine;
using static Builder.Zones.ZoneScene;

namespace Builder.Zones;

/// <summary>Divides a streamed zone's scenery into grid cells and sub-scenes, which the game loads near the player.</summary>
sealed class ZoneCells
{
    /// <summary>Number of the game's culling layers, and the layers for soft, low and tall models.</summary>
    const int Layers = 5, SoftLayer = 1, LowLayer = 3, TallLayer = 5;
    const string Distances = "70,100,140,200,300";

    /// <summary>Minimum height in metres of solid models on <see cref="TallLayer"/>, which is visible from farthest away.</summary>
    const float TallFrom = 2.5f;

    /// <summary>Half a cell's height, and the distance within which sub-scenes load, in metres.</summary>
    const float SkyHeight = 200, SightRadius = 120;

    readonly string zone;
    readonly CellGrid grid;
    readonly ZoneElement[] boxes;

    /// <summary>The placements of each cell and sub-scene, by its name.</summary>
    readonly ILookup<string, Placement> parts;

    public ZoneCells(string zone, ZoneElement recipe, IEnumerable<Placement> scenery, WalkObstacles models)
    {
        this.zone = zone;
        var area = Bounds.FromMinMax(new Vector3(0, -SkyHeight, 0), new Vector3(recipe.Number("width"), SkyHeight, recipe.Number("depth")));
        grid = new CellGrid(area, (int)recipe.Number("cell"));
        Cells = grid.Boxes();
        boxes = [.. recipe.Children.Where(element => element.Kind == "subscene")];
        parts = scenery.ToLookup(placement => PartOf(placement, models));
    }

    public Bounds[] Cells { get; }

    public string Bundle => $"map/{zone.ToLowerInvariant()}_cells";

    /// <summary>Writes the components that load the cells and sub-scenes.</summary>
    public void Describe(StringBuilder text)
    {
        var bounds = Cells.Select(cell => $"{Numbers(cell.Center)} {Numbers(cell.Extents)}");
        text.Append($"  <obj name=\"StreamingInfo\"><comp class=\"StreamingInfo\" mapName=\"{zone}\" size=\"{grid.Size}\" countX=\"{grid.Columns}\" countY=\"{grid.Rows}\"");
        text.Append($" cullDistances=\"{Distances}\" streamAssetBundleName=\"{Bundle}\" streamingBounds=\"{string.Join(',', bounds)}\"");
        for (var layer = 1; layer <= Layers; layer++)
        {
            var names = Enumerable.Range(0, Cells.Length).Select(cell => CellName(layer, cell));
            text.Append($" streamingLOD{layer}Names=\"{string.Join(',', names.Select(name => parts.Contains(name) ? $"{Bundle}/{name}" : ""))}\"");
        }
        text.Append("/></obj>\n");
        foreach (var box in boxes)
        {
            var middle = (box.Place("from") + box.Place("to")) / 2;
            var size = Vector2.Abs(box.Place("to") - box.Place("from"));
            text.Append($"  <obj name=\"ShowBox\" pos=\"{Numbers(new Vector3(middle.X, 0, middle.Y))}\"><comp class=\"SceneShowBox\" sceneName=\"{SceneOf(box)}\"/>");
            text.Append($"<comp class=\"BoxCollider\" IsTrigger=\"1\" size=\"{Numbers(new Vector3(size.X, SkyHeight, size.Y))}\"/></obj>\n");
        }
        // The game loads the sub-scenes whose boxes touch this sphere around the camera.
        if (boxes.Length > 0)
            text.Append($"  <obj name=\"SightRange\" layer=\"SeamlessSightRange\"><comp class=\"SightRange\"/><comp class=\"SphereCollider\" FiresTriggers=\"1\" radius=\"{SightRadius}\"/></obj>\n");
    }

    /// <summary>Returns a scene file for each sub-scene, and a template file for each culling layer of a grid cell that contains models.</summary>
    public IEnumerable<(string Name, string Text)> Files()
    {
        foreach (var box in boxes)
            yield return (SceneOf(box), $"<scene>\n{Scenery(parts[SceneOf(box)])}</scene>\n");
        for (var layer = 1; layer <= Layers; layer++)
        {
            for (var cell = 0; cell < Cells.Length; cell++)
            {
                if (parts.Contains(CellName(layer, cell)))
                    yield return (CellName(layer, cell), Cell(layer, cell));
            }
        }
    }

    string Cell(int layer, int cell)
    {
        var name = CellName(layer, cell);
        var text = new StringBuilder($"<obj name=\"{name}\" layer=\"map_Cull_{layer}\">\n");
        text.Append($"  <comp class=\"StreamingObjectLoader\" index=\"{cell}\" lod=\"{layer - 1}\" count=\"{parts[name].Count()}\"><prefabList>\n");
        // Despite its name, "qua" has three angles in degrees.
        foreach (var placement in parts[name])
            text.Append($"    <item path=\"{placement.Asset}\" pos=\"{Numbers(placement.Place)}\" qua=\"0 {Number(placement.Turn)} 0\" scale=\"{Number(placement.Size)}\"/>\n");
        return text.Append("  </prefabList></comp>\n</obj>\n").ToString();
    }

    /// <summary>Returns the name of the sub-scene or cell to which a placement belongs.</summary>
    string PartOf(Placement placement, WalkObstacles models)
    {
        if (Array.Find(boxes, box => Holds(box, placement.Place)) is { } box)
            return SceneOf(box);
        var cell = CellOf(placement.Place);
        if (placement.IsSoft)
            return CellName(SoftLayer, cell);
        var height = models.Load(placement.Model).Bounds.Size.Y * placement.Size;
        return CellName(height < TallFrom ? LowLayer : TallLayer, cell);
    }

    static bool Holds(ZoneElement box, Vector3 place)
    {
        var at = new Vector2(place.X, place.Z);
        var from = box.Place("from");
        var to = box.Place("to");
        return Vector2.Clamp(at, Vector2.Min(from, to), Vector2.Max(from, to)) == at;
    }

    /// <summary>Returns the index of the cell nearest to a place.</summary>
    int CellOf(Vector3 place) => CellGrid.Find(Cells, Vector3.Clamp(place, grid.Area.Min + Vector3.One, grid.Area.Max));

    string SceneOf(ZoneElement box) => $"{zone}_{box.Text("name")}";

    static string CellName(int layer, int cell) => $"Cull{layer}_{cell}";
}
