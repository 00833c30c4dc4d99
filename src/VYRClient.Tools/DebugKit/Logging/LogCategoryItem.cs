/*
 * Holds one category's settings; MLogCategoryData looks up its colour by name.
 */
using Engine;

namespace Dowlit;

public class LogCategoryItem
{
    public string name = "";
    public Color color = Color.White;
    public int index;
    public bool isEnable, isDefault, isOverlap;
}
