namespace VYRShareLib;

/// <summary>The kind of program that runs the shared library. The client passes None.</summary>
public enum eServerType
{
    None = 0,
    LoginServer = 1,
    GameServer = 2,
    CommunityServer = 3,
    CMS = 4,
    Zookeeper = 5,
    AuctionServer = 6,
    GlobalServer = 7,
    GlobalRedis = 9,
    Redis = 10,
    RankingRedis = 11,
    GlobalDB = 12,
    CommunityDB = 13,
    GameDB = 14,
    ShardingLogDB = 15,
    CommonLogDB = 16,
    AuctionRedis = 17,
    Bot = 100,
}
