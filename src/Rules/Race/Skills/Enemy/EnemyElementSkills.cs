namespace Rosette.Rules;

/// <summary>The rival takes one of the other four elements, for the rest of the race.</summary>
internal class RandomChangeEnemyElementSkill : InstantSkill
{
    public sealed override void Act() => Race.Enemies.ChangeElement(Enemy!, ChooseElement());

    protected virtual HorseElement ChooseElement()
    {
        HorseElement[] others = [.. Enum.GetValues<HorseElement>().Where(other => other > HorseElement.None && other != Enemy!.Element)];
        return others[Race.Random.Skills.Range(0, others.Length)];
    }
}

/// <summary>The rival takes the element that the skill names, and draws one only when it names none.</summary>
internal sealed class ChangeEnemyElementSkill : RandomChangeEnemyElementSkill
{
    protected override HorseElement ChooseElement() => Value(1) >= 1 ? (HorseElement)(int)Value(1) : base.ChooseElement();
}

/// <summary>Against the rival, the triangle of fire, wind and water turns the other way.</summary>
internal sealed class ElementReverseSkill : PuzzleSkillParam
{
    public override bool IsElementReverse(RaceHorseParam enemy) => Covers(enemy);
}

/// <summary>Against the rival, all elements are worth the same.</summary>
internal sealed class ElementRateIgnoreSkill : PuzzleSkillParam
{
    public override bool IsElementDamageRateIgnore(RaceHorseParam enemy) => Covers(enemy);
}
