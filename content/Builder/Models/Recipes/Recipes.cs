namespace Builder.Models;

/// <summary>Every model that the game ships.</summary>
public static class Recipes
{
    public static IReadOnlyList<Recipe> All { get; } = 
    [
        .. Heroes.All(), .. Hairstyles.All(), .. Weapons.All(), .. Townsfolk.All(),
        .. Plants.All(), .. Buildings.All(), .. Furnishings.All(),
        .. Monsters.All(), .. OddMonsters.All(), .. Animals.All(),
    ];

    public static Recipe Find(string name) =>
        All.FirstOrDefault(recipe => recipe.Name == name) ?? throw new ArgumentException($"There is no model \"{name}\".");
}
