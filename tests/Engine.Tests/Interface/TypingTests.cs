using System.Numerics;
using Stages;

namespace EngineTests;

/// <summary>Types the same into a field in every way that frames can cut it.</summary>
public sealed class TypingTests : IDisposable
{
    private readonly HeadlessApp _app = new(1080, 2340);
    public void Dispose() => _app.Dispose();

    /// <summary>A step is a key, or a text behind "+", or behind "~" what an input method now composes.</summary>
    [Theory]
    [InlineData("+T +h +e Backspace +é", "Thé")]
    [InlineData("+Nguye +e Backspace Backspace +ê +n Backspace Backspace +ễn", "Nguyễn")] // a program that corrects what was typed
    [InlineData("+ac Left +b Home Delete +A End Backspace +C", "AbC")]
    [InlineData("+Bo Ctrl+A +An +n Enter +x", "Ann")]
    [InlineData("+Bo tap +x", "Bo")]
    [InlineData("~ㄱ ~김 ~ +김 ~미 ~민 ~ +민 ~수", "김민수")]
    [InlineData("~Hồng Home ~ +Hồng Delete +L", "Lồng")] // keys come before the word that they end
    [InlineData("+김 ~수 Left Delete ~ +수 +민", "김민")]
    [InlineData("+Bo ~수 Ctrl+A ~ +수 +An", "An")]
    [InlineData("+Bo ~수 Backspace ~ +수 +b", "Bob")]
    [InlineData("+김민 ~수 tap ~ +수", "김민수")]
    [InlineData("~wang ~wang'fang +王芳 ~ Enter", "王芳")]
    [InlineData("+Nguyê +\u0303 +n Left Backspace +u +\u031B +\u0301", "Nguyứn")] // accents that come after their letter
    [InlineData("+â +\u0323 Backspace +\u0301 +o", "\u0301o")]
    [InlineData("+abcdefghijklmnoe +\u0302 +\u0303 +q +\u0301", "abcdefghijklmnoễ")] // 16 letters
    [InlineData("+abcdefghijklmnox +\u0303 Backspace +x\u0303", "abcdefghijklmno")]
    public void TextsAndKeysTakeEffectInTheirOrder(string typed, string expected)
    {
        InterfaceStages.Writing.Show();
        var field = Scenes.FindFirst<TextField>()!;
        var steps = typed.Split(' ');
        for (var cuts = 0; cuts < 1 << (steps.Length - 1); cuts++)
        {
            field.TakeFocus();
            field.Text = "";
            var heard = "";
            field.Edited = text => heard = text;
            for (int from = 0, to; from < steps.Length; from = to)
            {
                to = from + 1;
                while (to < steps.Length && (cuts >> (to - 1) & 1) == 0) to++;
                _app.AtOnce(() => Array.ForEach(steps[from..to], Do));
            }
            Assert.Equal((expected, expected), (field.Text, heard));
            _app.PressKey(Key.Escape);
        }
    }

    private void Do(string step)
    {
        if (step[0] == '+') _app.TypeText(step[1..]);
        else if (step[0] == '~') _app.Compose(step[1..]);
        else if (step == "tap") _app.Tap(new Vector2(20, 20));
        else if (step == "Ctrl+A") _app.PressKey(Key.A, holding: Key.LeftControl);
        else _app.PressKey(Enum.Parse<Key>(step));
    }
}
