/*
 * Sums up the effects of one dice roll and turns them into cut-ins to be played in order. The
 * totals and CreateCutinEffects walk the same flattened sequence from GetCellEffects. Multipliers
 * form a product that starts at 1, so coefficients 2 and 3 give 6, and a roll without effects
 * gives 1. CreateCutinEffects picks cut-ins by effect type, takes spoken words from master data
 * through Line, and passes over types without a case.
 */
using Kv.CutinEffect;
using static Troupe.Client.KvMasterWords.eSCENE;
using static Troupe.Client.KvResponseBirthdaySugorokuRollDiceCellEffect;
using Effect = Troupe.Client.KvResponseBirthdaySugorokuRollDiceCellEffect;

namespace Kv.Sugoroku.Birthday;

/// <summary>What the cells of one roll add up to, and how it is shown.</summary>
public static class RollDiceResultExtensions
{
    private const int LettersPerLine = 16;

    extension(KvResponseBirthdaySugorokuRollDiceResult result)
    {
        // Keeps the order of the cells and, within a cell, of its effects; the running AP below
        // relies on it.
        public IEnumerable<Effect> GetCellEffects() => result.cells.SelectMany(cell => cell.effects);

        /// <summary>Before any multiplier.</summary>
        public int ComputeTotalEventPoint() => result.GetCellEffects().Sum(effect => effect.eventPoint);

        /// <summary>The product of the cells' multipliers; fever has no part in it.</summary>
        public int ComputeTotalEventPointCoefficient() =>
            result.GetCellEffects().Aggregate(1, (product, effect) => product * effect.eventPointCoefficient);

        public int ComputeTotalTrustExp() => result.GetCellEffects().Sum(effect => effect.characterTrustExp);

        public int ComputeTotalRecoverAp() => result.GetCellEffects().Sum(effect => effect.recoverAp);

        /// <summary>
        /// First whoever turns up, then what is received, all still hidden; the caller disposes of them. A meeting is left out when the
        /// player has nobody else.
        /// </summary>
        public IEnumerable<ICutinEffect> CreateCutinEffects(int mapId, SceneObject parent, DataStore dataStore,
            AttendantCharacter attendant, int apBefore, Observable<Unit> clickSource)
        {
            // The walker is taken out so that she cannot meet herself.
            var friends = dataStore.GetBelongedAttendantCharacters().Where(other => other.CharacterId != attendant.CharacterId).ToList();
            List<ICutinEffect> front = [], back = [];
            // Carried from one recovery to the next, so that each window starts where the last one
            // ended.
            int ap = apBefore;
            foreach (var effect in result.GetCellEffects())
            {
                switch (effect.type)
                {
                    case EffectTypeDorrow:
                        // Each cut-in gets a cache of its own, and with it the means to load and
                        // to unload the picture.
                        var picture = new KvSpriteCache(CharacterDropCutin.DorrowMiniSpritePath, true);
                        front.Add(CharacterDropCutin.Create(
                            parent, picture.GetAsync, picture.Unload, Line(BIRTHDAY_SUGOROKU_CELL_EFFECT_DORROW), clickSource));
                        break;
                    case EffectTypePassion:
                        front.Add(PassionCutin.Create(parent, Line(BIRTHDAY_SUGOROKU_CELL_EFFECT_PASSION), clickSource));
                        break;
                    case EffectTypeShop:
                        front.Add(ShoppingCutin.Create(parent));
                        break;
                    // Without friends the guard fails and the effect is skipped; picking from the
                    // empty list would throw.
                    case EffectTypeIdolSolo when friends.Count > 0:
                        var guest = friends[Loop.Random.Next(friends.Count)].FindMasterCharacter();
                        // With a character id, Line accepts only a row aimed at that character;
                        // without one, the first row of the scene counts.
                        front.Add(CharacterDropCutin.Create(parent, done => guest.GetSpriteSugoroku(done, false),
                            () => guest.UnloadAllSprites(false), Line(BIRTHDAY_SUGOROKU_CELL_EFFECT_IDOLSOLO, guest.masterCharacterId),
                            clickSource));
                        break;
                    case EffectTypeIdolPair when friends.Count > 0:
                        // The walker stands on the left and the guest on the right, each with a
                        // line looked up by her own id.
                        int left = attendant.CharacterId;
                        int right = friends[Loop.Random.Next(friends.Count)].CharacterId;
                        front.Add(ChibiCharaHighTouchCutin.Create(parent, left, Line(BIRTHDAY_SUGOROKU_CELL_EFFECT_IDOLPAIR_LEFT, left),
                            right, Line(BIRTHDAY_SUGOROKU_CELL_EFFECT_IDOLPAIR_RIGHT, right), clickSource));
                        break;
                    case EffectTypeReward:
                        // One effect can bring both AP and an item, and the recovery window then
                        // comes first.
                        if (effect.recoverAp > 0)
                        {
                            // Capped by the AP that user data holds at this moment. From 40 with
                            // 50 held there, recoveries of 8 and 5 show 40 to 48, then 48 to 50.
                            // Were 40 still held there, both would show 40 to 40, so user data has
                            // to be updated before this runs.
                            int after = Math.Min(ap + effect.recoverAp, KvUserData.GetUserDataCommon().Ap.Value);
                            back.Add(new StaminaOrLpRecoveryDialogCutin(KvDef.eRECOVERY_TYPE.STAMINA, ap, after, clickSource));
                            ap = after;
                        }
                        // A missing reward, an id of 0 or an empty type means there is no item to
                        // show; the break leaves only the switch, and the loop goes on.
                        if (effect.reward is not { itemId: not 0, itemType.Length: > 0 } reward) break;
                        // The same reward can stand for different items on different boards, so it
                        // is converted with the board's id before it is shown.
                        var (id, type) = KvMasterBirthdaySugorokuFlexibleItem.ConvertRewardData(mapId, reward.itemId, reward.itemType);
                        back.Add(new SingleItemGetCutin(id, type, reward.quantity, clickSource));
                        break;
                }
            }
            // Rewards wait until all meetings are over: a reward, a passion and a shop effect play
            // as passion, shop, reward. The result is a finished list, so going through it again
            // creates no second set of cut-ins.
            return [.. front, .. back];
        }
    }

    /// <summary>Empty where the table has none: the roll is paid for, and is shown all the same.</summary>
    private static string Line(KvMasterWords.eSCENE scene, int? characterId = null) =>
        KvMasterManager.GetMasterData<KvMasterWords>().Values
            .FirstOrDefault(line => line.EqualsScene(scene) && line.targetId == (characterId ?? line.targetId))
            ?.GetText(LettersPerLine, true) ?? "";
}
