using Engine;
using VYRClient;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

public class MLogCategoryData
{
    public List<LogCategoryItem> categoryItemList = [];

    public Color GetCategoryColor(string name)
    {
        foreach (var item in categoryItemList)
        {
            if (item.name == name)
                return name == nameof(LogCategory.Default) ? darkWhiteColor : item.color;
        }
        return Color.White;
    }
}
