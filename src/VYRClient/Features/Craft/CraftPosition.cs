using VYRShareLib;

namespace VYRClient;

/// <summary>Position of a recipe in the craft window's list.</summary>
public readonly record struct CraftPosition(int type, int subType, int listNumber)
{
    public static CraftPosition Of(CraftRecipeTable recipe) => new(recipe.type, recipe.subType, recipe.listNumber);
}
