/*
 * Renders the table of views to PNG files, either all at once or one by name. Run gathers the
 * source code and model files that the pictures depend on and hands them to Stamp.Renew, together
 * with a callback that paints the views in parallel. Write paints one view straight to a given
 * path, without the stamp. Both save extra parts for window backgrounds, which are recognised by
 * their path prefix.
 */
namespace Builder.Art.Scenery;

/// <summary>Paints landscapes and halls with the game's own models, for loading screens, lists and window backgrounds.</summary>
sealed class LandPictures(string root)
{
    /// <summary>The pictures, with their paths. <c>Large</c> is null if there is no large version.</summary>
    static readonly (Func<SceneModels, Painting> Paint, string? Large, string Small)[] Views =
    [
        (ForestRoad.Paint, "loading/loading_forest", "UI/Dungeon/dungeon_forest"),
        (CastleSiege.Paint, "loading/loading_siege", "UI/Colosseum/colosseum_castle"),
        (TradersHarbour.Paint, "loading/loading_harbour", "UI/Event/event_harbour"),
        (SnowyPass.Paint, "loading/loading_pass", "UI/Dungeon/dungeon_pass"),
        (RoyalRuins.Paint, "loading/loading_ruins", "UI/Dungeon/dungeon_ruins"),
        (DragonSky.Paint, "loading/loading_dragon", "UI/Raid/raid_dragon"),
        (Halls.Crypt, "loading/loading_crypt", "UI/Dungeon/dungeon_crypt"),
        (Halls.Throne, "loading/loading_halls", "UI/Dungeon/dungeon_halls"),
        (Halls.Mines, "loading/loading_mines", "UI/Dungeon/dungeon_mines"),
        (ManorHouse.Paint, "loading/loading_manor", "UI/Dungeon/dungeon_manor"),
        (Workplaces.Forge, null, "UI/Place/forge"),
        (Workplaces.Wardrobe, null, "UI/Place/wardrobe"),
        (Workplaces.Stable, null, "UI/Place/stable"),
        (Workplaces.Post, null, "UI/Place/post"),
        (Workplaces.Market, null, "UI/Place/market"),
        (Workplaces.Vault, null, "UI/Place/vault"),
        (Workplaces.Banners, null, "UI/Place/banners"),
        (Workplaces.Drill, null, "UI/Place/drill"),
        (Workplaces.Hunt, null, "UI/Place/hunt"),
        (Workplaces.Podium, null, "UI/Place/podium"),
        (Workplaces.Workbench, null, "UI/Place/workbench"),
        (Workplaces.Journey, "loading/loading_camp", "UI/Place/journey"),
        (Workplaces.Tomb, null, "UI/Place/tomb"),
        (Workplaces.Festival, null, "UI/Place/festival"),
        (Workplaces.Lair, null, "UI/Place/lair"),
        (Workplaces.Siege, null, "UI/Place/siege"),
    ];

    readonly string _models = Path.Combine(root, "artifacts", "content", "models"), _folder = Path.Combine(root, "artifacts", "content", "pictures", "lands");

    public void Run()
    {
        // The drawing code counts as input too, including this class and its table, since the
        // search covers the subfolders of Scenery.
        var art = Path.Combine(root, "content", "Builder", "Art");
        string[] code =
        [
            .. Directory.GetFiles(Path.Combine(art, "Scenery"), "*.cs", SearchOption.AllDirectories),
            .. new[] { "Ink.cs", "Shades.cs", "Shapes.cs", "PictureFiles.cs" }.Select(file => Path.Combine(art, file)),
        ];
        // Sorting makes the list independent of the order in which the file system returns the
        // files.
        string[] files = [.. ModelsIn(string.Concat(code.Select(File.ReadAllText))).Order(StringComparer.Ordinal)];
        // The comparison works on whole paths, so both sides must be built from _models.
        var recipes = Models.Recipes.All.Where(recipe => files.Contains(Path.Combine(_models, recipe.Name + ".glb")));
        // Lists the figures' hair and weapons for Stamp.Renew, which redraws the pictures if the list changes.
        var carried = string.Join(' ', recipes.SelectMany(recipe => recipe.Make().Carries));
        Stamp.Renew(_folder, root, code.Concat(files), () =>
        {
            // All views share this instance while they are painted at the same time, so it has to
            // cope with concurrent use.
            var models = new SceneModels(_models);
            // The views finish in no fixed order, so each needs output paths of its own.
            Parallel.ForEach(Views, view =>
            {
                using var painting = view.Paint(models);
                if (view.Large != null)
                    painting.Save(FileOf(view.Large));
                painting.SaveSmall(FileOf(view.Small));
                if (IsWindowBackground(view.Small))
                    painting.SaveParts(Path.Combine(_folder, view.Small));
            });
        }, carried);
    }

    /// <summary>Returns the files of all hair and weapon models, and of models whose quoted names appear in the source text <paramref name="code"/>.</summary>
    IEnumerable<string> ModelsIn(string code) => Directory.GetFiles(_models, "*.glb").Where(file =>
    {
        var name = Path.GetFileNameWithoutExtension(file);
        // Hair and weapons are worn by figures, so their names need not occur in the code. The
        // quotes demand a whole name: "pillar_arch" does not count as a use of "pillar". A name
        // pieced together at run time would not be found.
        return name.StartsWith("hair_") || name.StartsWith("weapon_") || code.Contains($"\"{name}\"");
    });

    /// <summary>Paints a single picture for a developer. False if there is none of that name.</summary>
    public bool Write(string name, string path)
    {
        // Matches the end of either path, and the first hit in the table wins. For example,
        // "siege" finds loading/loading_siege before UI/Place/siege, while "Place/siege" selects
        // the latter.
        var view = Views.FirstOrDefault(view => view.Small.EndsWith(name) || view.Large?.EndsWith(name) == true);
        // The default tuple of a failed search has no Paint function, which marks an unknown name.
        if (view.Paint == null)
            return false;
        using var painting = view.Paint(new(_models));
        painting.Save(path);
        // SaveParts gets a path without extension, as in Run.
        if (IsWindowBackground(view.Small))
            painting.SaveParts(Path.ChangeExtension(path, null));
        return true;
    }

    static bool IsWindowBackground(string name) => name.StartsWith("UI/Place/");

    string FileOf(string name) => Path.Combine(_folder, name + ".png");
}
