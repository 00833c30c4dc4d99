using System.Globalization;

namespace VYRShareLib;

/// <summary>A product of the cash shop.</summary>
[TableRecord]
public class BMData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), RefersTo("BMTypeData.type")] public virtual int type { get; set; } // the tab
    [Index(2)] public virtual int order { get; set; }
    [Index(3), TextKey] public virtual string? itemName { get; set; }
    [Index(4), TextKey] public virtual string? desc { get; set; }
    [Index(5)] public virtual eBMObtainType obtainType { get; set; }
    [Index(6), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
    [Index(7)] public virtual int itemCount { get; set; }
    [Index(8), RefersTo("ItemData.itemId")] public virtual int bonusItemId { get; set; }
    [Index(9)] public virtual int bonusItemCount { get; set; }
    [Index(10)] public virtual eResetType buyLimitReset { get; set; }
    [Index(11)] public virtual DayOfWeek resetDayOfWeek { get; set; }
    [Index(12)] public virtual int buyLimitCount { get; set; } // in one period, 0 without limit
    [Index(13)] public virtual int buyCoolDown { get; set; } // seconds
    [Index(14)] public virtual int buyLimitLevel { get; set; }
    [Index(15)] public virtual eCurrencyType currencyType { get; set; }
    [Index(16)] public virtual int currencyAmount { get; set; } // the price of one product
    [Index(17)] public virtual int mileage { get; set; } // given with each product
    [Index(18)] public virtual byte newProduct { get; set; } // 1 shows the mark "new"
    [Index(19)] public virtual byte hotItem { get; set; } // 1 shows the mark "hot"
    [Index(20)] public virtual string? icon { get; set; }
    [Index(21)] public virtual int dateShow { get; set; } // 1 shows the dates
    [Index(22)] public virtual string? startDate { get; set; }
    [Index(23)] public virtual string? endDate { get; set; }
    [Index(25)] public virtual eBelongType belong { get; set; } // whether the limit counts for the account or the character
    [Index(26)] public virtual byte productShow { get; set; } // 0 is hidden
    [Index(27)] public virtual int recaptchaCooltime { get; set; }
    [Index(28)] public virtual eBMTargetUser targetUser { get; set; }
    [Index(29)] public virtual int[]? serverGroupId { get; set; } // null or a single 0 for all
    [Index(30)] public virtual int groupId { get; set; } // above 0: the products of the group are offered one after another
    [Index(31)] public virtual int buyOrder { get; set; } // within the group
    [Index(32)] public virtual int buyLimitShow { get; set; }

    /// <summary>Set by <see cref="SetDateTime"/>. The default date if a date is invalid.</summary>
    [JsonIgnore] public virtual DateTime startDateTime { get; set; }
    [JsonIgnore] public virtual DateTime endDateTime { get; set; }

    /// <summary>Parses the dates, independently of the system's region.</summary>
    public void SetDateTime()
    {
        startDateTime = default;
        endDateTime = default;
        if (DateTime.TryParse(startDate, CultureInfo.InvariantCulture, out var start) && DateTime.TryParse(endDate, CultureInfo.InvariantCulture, out var end))
        {
            startDateTime = start;
            endDateTime = end;
        }
        else
            VYRLog.Error($"The product {type}/{id} has no valid dates: {startDate} - {endDate}");
    }

    public bool IsNowOpen(DateTime now) => startDateTime <= now && now < endDateTime;

    public bool CheckTargetUser(eUserAttendanceState userState) => targetUser switch
    {
        eBMTargetUser.All => true,
        eBMTargetUser.Newbie => userState == eUserAttendanceState.Newbie,
        eBMTargetUser.Comeback => userState == eUserAttendanceState.Comeback,
        eBMTargetUser.Normal => userState == eUserAttendanceState.Normal,
        eBMTargetUser.NewbieComeback => userState is eUserAttendanceState.Newbie or eUserAttendanceState.Comeback,
        _ => false,
    };

    /// <summary>Whether a server group offers the product. No list, or a single 0, means all groups.</summary>
    public bool CheckTargetServerGroupId(int myServerGroupId) => serverGroupId is null or [0] || serverGroupId.Contains(myServerGroupId);
}
