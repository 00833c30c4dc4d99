namespace VYRShareLib;

/// <summary>One character of the account. An id of 0 means that there is none.</summary>
[WireRecord(99)]
public partial class UserCharacter
{
    [Wire(1)] public virtual long id { get; set; }
    [Wire(2)] public virtual string? name { get; set; }
    [Wire(3)] public virtual int characterId { get; set; } // the character class
    [Wire(4)] public virtual short level { get; set; }
    [Wire(5)] public virtual int curHP { get; set; }
    [Wire(6)] public virtual long exp { get; set; }
    [Wire(7)] public virtual int sp { get; set; }
    [Wire(8)] public virtual int totalSP { get; set; } // earned so far
    [Wire(9)] public virtual int gp { get; set; } // growth points, spent on stats
    [Wire(10)] public virtual int totalGP { get; set; } // earned so far
    [Wire(11)] public virtual int chao { get; set; } // above 0 marks a player killer
    [Wire(12)] public virtual byte styleId { get; set; }
    [Wire(13)] public virtual byte titleId { get; set; }
    [Wire(14)] public virtual int lastZoneId { get; set; }
    [Wire(15)] public virtual float lastPositionX { get; set; }
    [Wire(16)] public virtual float lastPositionZ { get; set; }
    [Wire(21)] public virtual long gold { get; set; }
    [Wire(23)] public virtual short floor { get; set; }
    [Wire(24)] public virtual short bagSize { get; set; }
    [Wire(25)] public virtual byte bagExtendStep { get; set; } // extensions bought so far; each costs more than the one before
    [Wire(26)] public virtual short shardBagSize { get; set; }
    [Wire(27)] public virtual short freeTeleportExtendCount { get; set; } // locations that can be saved to teleport to
    [Wire(28)] public virtual int registeredPetId { get; set; } // the pet that summon stones call, 0 for none
    [Wire(29)] public virtual short equipView { get; set; } // bit 0 shows the helmet, bit 1 the costume
    [Wire(50)] public virtual short vitalityBonuseRank { get; set; }
    [Wire(51)] public virtual DateTime vitalityEndTime { get; set; }
    [Wire(52)] public virtual short vitalityUseCount { get; set; }
    [Wire(53)] public virtual short vitalityMinutes { get; set; }
    [Wire(54)] public virtual short restedMinutes { get; set; }
    [Wire(55)] public virtual int loginCount { get; set; }
    [Wire(56)] public virtual DateTime lastLogout { get; set; }
    [Wire(57)] public virtual DateTime deleteTime { get; set; } // when its deletion was requested; a week later the character is deleted
    [Wire(58)] public virtual short state { get; set; } // an eCharState

    public UserCharacter() => Init();

    /// <summary>Sets the values of a new character.</summary>
    public virtual void Init()
    {
        name = "";
        id = 0;
        characterId = 1;
        level = 1;
        curHP = 0;
        exp = 0;
        sp = 0;
        totalSP = 0;
        gp = 0;
        totalGP = 0;
        chao = 0;
        styleId = 0;
        titleId = 0;
        lastZoneId = 0;
        lastPositionX = 0;
        lastPositionZ = 0;
        gold = 0;
        floor = 0;
        bagSize = 100;
        bagExtendStep = 0;
        freeTeleportExtendCount = 10;
        shardBagSize = 100;
        registeredPetId = 0;
        vitalityBonuseRank = 1;
        vitalityUseCount = 0;
        vitalityMinutes = 0;
        restedMinutes = 0;
        loginCount = 0;
        equipView = 0;
        lastLogout = default;
        deleteTime = default;
        state = (short)eCharState.ALive;
    }
}
