using VYRShareLib;

namespace VYRClient;

// Handles the zone events for the phases of manor battles.
public partial class ZonePacketHandler
{
    /// <param name="isEntryAnnounced">whether an earlier event of the same message has already called <see cref="AnnounceManorEntry"/></param>
    static void DispatchManorEvent(ZoneEventInfo info, ref bool isEntryAnnounced)
    {
        var manors = ManorManager.instance;
        switch (info.eventType)
        {
            // Start of the period in which guilds can apply for a battle.
            case eEventType.ManorScrambleEntry when info.isStart:
                manors.OnBattleRequestTimeStart(DateTime.SpecifyKind(info.startTime, DateTimeKind.Local), DateTime.SpecifyKind(info.endTime, DateTimeKind.Local));
                break;
            case eEventType.ManorScrambleEntry:
                manors.OnBattleRequestTimeEnd();
                break;
            case eEventType.ManorScrambleReady:
                if (info.isStart)
                    manors.OnBattleReadyStart(GameManager.Instance.GetRemainClientTimeSpan(info.endTime));
                else
                    manors.OnBattleReadyEnd();
                manors.ReserveNotificationManorEnterStart(); // the next start of the entry phase is announced once
                break;
            // The battle event: the teams enter the manor, fight and see the result.
            case eEventType.ManorScramble:
                if (!isEntryAnnounced)
                    AnnounceManorEntry(manors, info.isStart);
                isEntryAnnounced = true;
                if (info.isStart)
                    manors.SetBattleEnterTimeStartAllManor();
                else
                    manors.SetBattleEnterTimeEndAllManor();
                break;
        }
    }

    static void AnnounceManorEntry(ManorManager manors, bool isStart)
    {
        if (!isStart)
        {
            Toast.Say("UIManor_ManorEnterEndMsg");
            manors.OnBattleEnterTimeEndEvent();
            return;
        }
        if (manors.isReservedNotificationManorEnterStart)
        {
            Toast.Say("UIManor_ManorEnterStartMsg");
            manors.ClearNotificationManorEnterStart();
        }
        if (!manors.isInManorZone)
            manors.ShowBattleEnterTimeHudUI();
    }
}
