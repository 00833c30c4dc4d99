using System.Numerics;
using VYRShareLib;

namespace Builder.Zones;

/// <summary>A zone built from its recipe, a file of content/zones.</summary>
sealed class Zone
{
    public string Name { get; }

    /// <summary>Values of <see cref="Engine.Atmosphere"/> that differ from a clear day; null if none do.</summary>
    public ZoneElement? Air { get; }

    /// <summary>Local values of <see cref="Engine.Atmosphere"/>. The attribute "at" is their position.</summary>
    public ZoneElement[] LocalAirs { get; }

    /// <summary>Name of the template in effects/moods with the zone's wind, ambient sounds and screen effects.</summary>
    public string Mood { get; }

    public List<Lamp> Lamps { get; }

    /// <summary>Names of templates in effects/scenery, such as drifting fog, and their places.</summary>
    public List<(string Name, Vector3 Place)> Effects { get; }

    public Terrain Terrain { get; }
    public List<Placement> Placements { get; }
    public IEnumerable<Placement> Scenery => Placements.Where(placement => !placement.IsPassage && !placement.IsUnseen && !placement.IsLandmark);
    public IEnumerable<Placement> Landmarks => Placements.Where(placement => placement.IsLandmark);

    /// <summary>The cells of a streamed zone; null for all others.</summary>
    public ZoneCells? Cells { get; }

    public GroundMesh Mesh { get; }
    public RoadNet Roads { get; }
    public List<FlightPath> Flights { get; }
    public List<ZoneChart> Charts { get; }

    /// <exception cref="ZoneSourceException">The zone's recipe or spawner table has a mistake.</exception>
    public Zone(string file, WalkObstacles walkObstacles)
    {
        var recipe = ZoneElement.Read(file);
        Check(recipe, walkObstacles);
        Name = Path.GetFileNameWithoutExtension(file);
        Terrain = new Terrain(recipe);
        Air = recipe.Children.FirstOrDefault(element => element.Kind == "air" && !element.Has("at"));
        LocalAirs = [.. recipe.Children.Where(element => element.Kind == "air" && element.Has("at"))];
        Mood = recipe.Text("mood", "fields");
        var glades = new Glades(file, Terrain);
        var placed = Zones.Placements.Of(recipe, Terrain).Where(placement => !glades.Excludes(placement, walkObstacles));
        Placements = new Grounding(Name, Terrain, walkObstacles).Settle(placed);
        Lamps = Lamp.Of(recipe, Terrain, Scenery);
        Effects = [.. recipe.Children.Where(element => element.Kind == "effect").SelectMany(EffectsIn)];
        Cells = recipe.Has("cell") ? new ZoneCells(Name, recipe, Scenery, walkObstacles) : null;
        Mesh = new GroundMesh(WalkableGround.Cut(recipe, Terrain, Placements, walkObstacles), dropsIslands: true);
        Roads = new RoadNet(recipe);
        Flights = FlightRoutes.Of(recipe);
        Charts = [.. recipe.Children.Where(element => element.Kind == "chart").Select(element => new ZoneChart(element, Terrain))];
        // Must come last: rejects attributes that no code has read, such as misspelt ones.
        recipe.RefuseUnasked();
    }

    /// <summary>Returns the files of the navmesh, roads and flight routes. <c>Ending</c>: suffix of the file's name.</summary>
    public IEnumerable<(string Ending, byte[] Bytes)> GroundFiles()
    {
        var ground = GroundFile.Write(Mesh);
        yield return ("", ground);
        if (Roads.Points.Count > 0)
            yield return ("_pathLine", Roads.Write(Mesh));
        if (Flights.Count == 0)
            yield break;
        // Reads the navmesh's creation time, which the file of the flight routes must contain.
        var read = new Quillmarks();
        read.LoadFileNavMeshWithTrigger(new MemoryStream(ground));
        yield return ("_flightPath", FlightRoutes.Write(Flights, read.createdTime));
    }

    /// <summary>Returns the name and position of each effect in a recipe element. Over water, the position is on the surface.</summary>
    IEnumerable<(string Name, Vector3 Place)> EffectsIn(ZoneElement element) =>
        element.Places("at").Select(at => (element.Text("name"), new Vector3(at.X, MathF.Max(Terrain.Height(at), 0), at.Y)));

    /// <summary>Throws if the recipe has unknown elements or models, or an "air" element with unknown attributes.</summary>
    static void Check(ZoneElement recipe, WalkObstacles walkObstacles)
    {
        string[] known = ["hill", "ridge", "plateau", "square", "road", "river", "sea", "field", "place", "bridge", "row", "scatter", "gate", "flight",
            "hall", "soil", "air", "lamp", "subscene", "patch", "ring", "chart", "snow", "effect", "landmark"];
        foreach (var element in recipe.Children)
        {
            if (!known.Contains(element.Kind))
                throw element.Mistake($"zones have {string.Join(", ", known)}");
            var models = element.Has("model") ? element.Text("model").Split(' ') : [];
            foreach (var model in models)
            {
                if (!walkObstacles.Has(model))
                    throw element.Mistake($"there is no model {model}");
            }
            if (element.Kind == "air")
                CheckAir(element);
        }
    }

    /// <summary>Throws if an attribute is no property of <see cref="Engine.Atmosphere"/>. <see cref="ZoneElement.RefuseUnasked"/> does not notice it.</summary>
    static void CheckAir(ZoneElement air)
    {
        foreach (var (name, _) in air.Values)
        {
            if (name != "at" && typeof(Engine.Atmosphere).GetProperty(name) == null)
                throw air.Mistake($"{name} means nothing here");
        }
    }
}
