/*
 * Holds a purchase handler with an empty body, which reports nothing.
 */
namespace VYRShareLib;

public partial class CharacterAi
{
    public partial class QuestEvents
    {
        public void OnBMBuyItem(int bmId, bool isTutorial) { } // TODO(Quest)
    }
}
