using System.Numerics;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Bench;

internal static class IdolListBench
{
    /// <summary>The goals are a frame of 16 ms without garbage, with the software renderer, and a new order within one frame.</summary>
    [Measure("the idol list")]
    private static void Measure()
    {
        using var game = new Driver();
        game.Start(Who.Veteran, prepare: server =>
        {
            foreach (var card in server.Rows<KvMasterCard>())
                server.Get<Server.Collection>().Receive(server.Player, (int)card.keyId, server.Now);
        }).OpenIdolList().Tap("buttonToggleScrollList");
        Window.Open("bench");
        var list = KvScreenIdolList.I!;
        var view = list.scrollList2Row.Get<ScrollView>()!;

        // To and fro, a column in ten frames; the first way fetches the pictures.
        int way = (int)((view.Content!.Width - view.Object.Width) / 22);
        void Scroll(int frame)
        {
            view.Content.AnchoredPosition += new Vector2(frame / way % 2 == 0 ? -22 : 22, 0);
            Loop.Step(1 / 60.0);
        }
        for (int frame = 0; frame < 2 * way; frame++) Scroll(frame);
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        var cost = FrameCost.Of(Scroll, warmUp: 0, frames: 2 * way);
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Console.WriteLine($"{KvUserData.GetUserCards().cards.Count} cards: {cost}, {allocated / (2.0 * way):0} bytes of garbage");

        Window.Close();
        Console.WriteLine($"in a new order: {FrameCost.Of(turn =>
        {
            KvParamCache.s_IDOL_LIST_SORT = turn % 10;
            list.UpdateGUI();
            Loop.Step();
        }, warmUp: 20, frames: 40)}");
    }
}
