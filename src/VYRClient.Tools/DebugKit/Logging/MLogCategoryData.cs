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
                // The default category has the skin's colour, whatever the settings say.
                return name == nameof(LogCategory.Default) ? darkWhiteColor : item.color;
        }
        return Color.White;
    }
}
