using System.Collections;

namespace Hemline;

/// <summary>The board of a challenge: the player climbs to her place, is applauded, and gets the gift of that place.</summary>
public abstract class ChallengeBoard : RankBoard
{
    protected const int Podium = 3;
    const float ShakeEvery = 3,
        PickedScale = 1.3f;

    [Inject]
    protected KivoRoleControl roleControl = null!;

    [Bind]
    protected SewnLabel m_ChallengeTitleText = null!;

    /// <summary>What analytics call this board.</summary>
    protected abstract string ButtonId { get; }

    /// <summary>Ends when the gift may be opened.</summary>
    protected abstract IEnumerator AwaitPickup();

    protected IEnumerator ClimbTo(int place, int score)
    {
        list.IsBusy = true;
        float way = list.WayTo(list.Me.Node);
        yield return list.ScrollTo(list.Me.Node, Math.Clamp(way / 4000, .3f, 1.5f));
        foreach (var row in list.Mine)
            row.ChangeScoreText(score);
        yield return list.Climb(
            place,
            static (left, done) => left == 1 ? 1 : Math.Clamp(done, .3f, .6f)
        );
    }

    /// <summary>She claps for a place on the podium; then the gift in her row shakes until it is picked up.</summary>
    protected IEnumerator Celebrate(int place)
    {
        yield return Wait.Seconds(.2f);
        if (place <= Podium && roleControl.CurRole is { } her)
            yield return her.Animation.StartPlay("handclap");
        else
            yield return Wait.Seconds(.3f);
        var gift = list.Me.Gift;
        gift.Scale = new(PickedScale);
        PlayOnCreateParticleCreate.Create(gift, default, "pickup_gift_particle");
        var shaking = StartRoutine(ShakeIconContinually(gift));
        yield return AwaitPickup();
        shaking.Stop();
    }

    static IEnumerator ShakeIconContinually(Node gift)
    {
        while (true)
        {
            Moves.Refuse(gift);
            yield return Wait.Seconds(ShakeEvery);
        }
    }

    /// <summary>Books the prize together with the end of the challenge, shows it, and closes the board.</summary>
    /// <param name="deed">The id of the achievement that analytics hear of.</param>
    protected IEnumerator Pay(Prize? prize, string deed, Action finish)
    {
        IsPaying = true;
        Prizes prizes = [prize];
        prizes.Book(() =>
        {
            Report(prizes, deed);
            finish();
        });
        if (prize is VoucherPrize or BottlePrize) // a pack is its own wrapping
            yield return Fly(prizes);
        else if (prizes.Any())
        {
            Tween.Scale(m_ScaleParent!, 0, mNormalAniTime).Ease(Ease.BackIn).Delay(mNormalAniTime);
            yield return RankOpenGift.Show(Node, list.Me.Gift, list.Me.Place, Fly(prizes));
        }
        ManuelCloseRank();
    }

    void Report(Prizes prizes, string deed)
    {
        var prize = prizes.FirstOrDefault();
        if (prize is DressPrize dress)
            ChallengeReport.Achievement(deed, ButtonId, "Item", dress.DressIds[0], 1);
        else if (prize is null or { Kind: CommonRewardType.energy })
            ChallengeReport.Achievement(deed, ButtonId, "", "", 1);
        else
        {
            prizes.Report(ButtonId);
            ChallengeReport.Achievement(
                deed,
                ButtonId,
                $"{prize.Kind.ToDDNAVirtualType()}",
                ChallengeReport.Currency,
                prize.Amount
            );
        }
    }
}
