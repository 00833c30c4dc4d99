/*
 * Joins the recipes of the model groups into one list and finds a recipe in it by its exact name.
 */
namespace Builder.Models;

/// <summary>All model recipes. Shapes are in metres, with the front usually towards z.</summary>
/// <remarks><c>Builder model-sheet OUT.png NAME</c> draws a model.</remarks>
public static class Recipes
{
    /// <summary>
    /// Filled once, on first use of the class. This only collects recipes; a figure is built later,
    /// when the delegate in its recipe runs.
    /// </summary>
    public static IReadOnlyList<Recipe> All { get; } =
    [
        .. Heroes.All(), .. Champions.All(), .. Legends.All(), .. Garbs.All(), .. Costumes.All(), .. Hairstyles.All(), .. Helmets.All(), .. Weapons.All(), .. Armoury.All(), .. Townsfolk.All(), .. Traders.All(), .. Keepers.All(), .. Countryfolk.All(),
        .. Plants.All(), .. Buildings.All(), .. Furnishings.All(), .. Stages.All(),
        .. Houses.All(), .. Yards.All(), .. Vaults.All(), .. Landmarks.All(), .. Sights.All(), .. Wonders.All(), .. Craters.All(), .. Traces.All(), .. Floors.All(), .. Outposts.All(),
        .. Monsters.All(), .. Orcs.All(), .. Undead.All(), .. OddMonsters.All(), .. Animals.All(), .. Cubs.All(), .. OddPets.All(), .. Dragons.All(),
    ];

    /// <summary>
    /// Searches from the start with a case-sensitive comparison, so if two groups use the same
    /// name, only the earlier recipe can be found.
    /// </summary>
    public static Recipe Find(string name) =>
        All.FirstOrDefault(recipe => recipe.Name == name) ?? throw new ArgumentException($"There is no model \"{name}\".");
}
