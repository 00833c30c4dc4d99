namespace VYRShareLib;

public partial class CharacterAi
{
    QuestEvents? _questEvents;

    /// <summary>None for characters whose deeds count for no quest.</summary>
    public QuestEvents? questEvents { get => _questEvents; private set => _questEvents = value; }

    /// <summary>Turns what happens to the character into progress of its quests.</summary>
    public partial class QuestEvents(CharacterAi charAI)
    {
        static readonly eStat[] QuestStats = [eStat.Str, eStat.Dex, eStat.Con, eStat.Int, eStat.Luk];

        readonly CharacterAi _charAI = charAI;

        /// <summary>The highest values so far.</summary>
        readonly Stat maxStat = new();

        public void OnPlayerKill(int targetChaoticId) { } // TODO(Quest)
        public void OnManorScrambleKill() { } // TODO(Quest)
        public void OnRide() { } // TODO(Quest)
        public void OnCraftItem(int craftId) { } // TODO(Quest)
        public void OnPetMix(int count) { } // TODO(Quest)
        public void OnPetAwaken(bool isSuccess) { } // TODO(Quest)
        public void OnNpcInteraction(int characterId, int questID) { } // TODO(Quest)
        public void OnTriggerArea(int questAreaId, int questID) { } // TODO(Quest)

        public void ClearEvents()
        {
        }

        public bool SubcribeQuest(Quest quest) => false; // TODO(Quest)
        public void OnGainExp(long exp) { } // TODO(Quest)
        public void OnUseItemBySystem(int itemId, eItemType itemType, int count) { } // TODO(Quest)

        public void OnStatOver(Stat stat)
        {
            foreach (var type in QuestStats)
            {
                int value = stat.GetStat(type);
                if (value > maxStat.GetStat(type))
                    maxStat.SetStat(type, value);
            }
        }
    }
}
