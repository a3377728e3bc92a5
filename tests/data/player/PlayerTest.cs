using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.DataTests;

/// <summary>A player with empty tables and a clock that the test moves.</summary>
public abstract class PlayerTest : MasterTest
{
    protected const uint Me = 5;

    protected PlayerTest()
    {
        KvUserData.Init(Me);
        KvServiceLocator.I!.pUserDataService = new KvUserDataServiceWithManager();
        new SceneObject("clock").Add<KvTime>();
        Step();
        Begin = KvDef.GetCurrentClientTime();
    }

    /// <summary>The time at which the test begins, in Unix seconds.</summary>
    protected long Begin { get; }

    /// <summary>Moves the game's clock on to some seconds after the beginning.</summary>
    protected void MoveTo(int seconds)
    {
        Step(1, Begin + seconds - KvDef.GetCurrentClientTime() + 0.001);
        Xunit.Assert.Equal(Begin + seconds, KvDef.GetCurrentClientTime());
    }
}
