/*
 * Holds a hunt handler with an empty body, so calling it changes no state.
 */
namespace VYRShareLib;

public partial class CharacterAi
{
    public partial class CollectionEvents
    {
        public void OnHuntEvent(int huntedCharId, int huntedRace, int count, int level, int mobGrade, int parantAreaId) { } // TODO(Collection)
    }
}
