/*
 * Lists the collection categories; UIUtil.GetStrCollection returns empty text for Max.
 */
namespace VYRClient;

public enum eCollectionCategory { Monster, Weapon, Armor, Accessary, Costume, Max }
