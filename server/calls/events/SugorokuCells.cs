/*
 * Turns the kind of cell on which a walk ended into the effects of that roll. EffectsOf chooses by
 * kind and leaves the open part to Chance or Found. Everything draws from the one injected dice,
 * so adding or moving a call to it shifts the rolls for whatever follows.
 */
using Kv.Sugoroku;
using Troupe.Client;
using Troupe.World;
using static Troupe.Client.KvResponseBirthdaySugorokuRollDiceCellEffect;
using Effect = Troupe.Client.KvResponseBirthdaySugorokuRollDiceCellEffect;

namespace Troupe.Server;

/// <summary>What happens on the cell where a walk ends. One roll of the dice decides it; a piece that is found takes another.</summary>
internal sealed class SugorokuCells(Dice dice)
{
    private const int SecondWind = 20;

    private static readonly Piece[] Wares = [.. Piece.All.Where(piece => piece.Kind == KvMasterMemorialCustomItem.CustomItemType.Prop)];
    /// <summary>
    /// Static fields are filled from top to bottom, so this has to stay below Wares; above it,
    /// Except would be given null and throw.
    /// </summary>
    private static readonly Piece[] Finds = [.. Piece.All.Except(Wares)];

    public Effect[] EffectsOf(CellKind kind) => kind switch
    {
        CellKind.Chance => [new() { type = EffectTypeChance, eventPoint = 40 }, Chance()],
        CellKind.Shop => [new() { type = EffectTypeShop, eventPoint = Pick([50, 55]) }, Found(Wares)],
        CellKind.Silhouette => dice.Roll() < 0.5
            ? [new() { type = EffectTypeIdolSolo, eventPoint = 55, characterTrustExp = 5 }]
            : [new() { type = EffectTypeIdolPair, eventPoint = 70, characterTrustExp = 10 }],
        _ => [new() { type = EffectTypeNone, eventPoint = Pick([20, 25, 30, 35, 40]) }],
    };

    /// <summary>Any of them, evenly.</summary>
    public T Pick<T>(IReadOnlyList<T> choices) => choices[(int)(dice.Roll() * choices.Count)];

    /// <summary>
    /// One roll is held against rising bounds, so the arms must keep their order: 0.6 misses 0.35
    /// and 0.55 and recovers AP. A piece has the remaining quarter.
    /// </summary>
    private Effect Chance() => dice.Roll() switch
    {
        < 0.35 => new() { type = EffectTypeDorrow, eventPointCoefficient = 2 },
        < 0.55 => new() { type = EffectTypePassion, eventPointCoefficient = 3 },
        < 0.75 => new() { type = EffectTypeReward, recoverAp = SecondWind },
        _ => Found(Finds),
    };

    /// <summary>
    /// The pieces must not be empty, or Pick would index past the end.
    /// </summary>
    private Effect Found(Piece[] pieces) =>
        new() { type = EffectTypeReward, reward = new() { itemType = Piece.ItemType, itemId = Pick(pieces).Id, quantity = 1, level = 1 } };
}
