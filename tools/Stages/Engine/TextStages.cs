/*
 * Sets texts on a tall sheet of paper to show styles, tags, accents, shrinking, languages and a
 * running counter; InTheWorld instead places text among sprites before a camera. The canvas stages
 * start with Paper, fill it with the two forms of Put, one for a picture and one for a text, and
 * add it to the scene themselves. Both forms end in Place. What is put later lies on top, so a
 * button's picture has to come before its words.
 */
namespace Stages;

[Stages]
public static class TextStages
{
    /// <summary>Every style on the ground that it is made for.</summary>
    public static Stage Styles => new(() =>
    {
        var canvas = Paper();
        // The ribbon's words sit 16 above its middle. The buttons below raise their words in the
        // same way, by 6 to 40.
        Put(canvas, "ribbon", 0, 900, 980, 190);
        Put(canvas, "LEVEL COMPLETE!", TextStyle.Title, 80, 0, 916, 760, 110);
        Put(canvas, "btn-green", 0, 640, 620, 240);
        Put(canvas, "PLAY", TextStyle.Play, 120, 0, 680, 560, 120);
        Put(canvas, "LEVEL 48", TextStyle.Play, 54, 0, 588, 560, 60);
        Put(canvas, "+120", TextStyle.Reward, 108, 0, 430, 600, 120);
        Put(canvas, "btn-amber", 0, 250, 730, 150);
        Put(canvas, "CLAIM 360", TextStyle.Button, 72, 0, 258, 600, 100);
        Put(canvas, "btn-green", 0, 80, 420, 120);
        Put(canvas, "CLAIM 120", TextStyle.Button, 52, 0, 86, 360, 80);
        Put(canvas, "btn-blue", -250, -90, 212, 172);
        Put(canvas, "badge", -160, -24, 72, 72);
        Put(canvas, "3", TextStyle.Badge, 40, -160, -24, 60, 60);
        Put(canvas, "LEVEL 48", TextStyle.Counter, 46, 40, -60, 300, 60);
        Put(canvas, "2,450", TextStyle.Gold, 46, 310, -60, 240, 60);
        Put(canvas, "Missing: 4/6", TextStyle.Label, 30, 40, -130, 300, 40);
        Put(canvas, "Magic wand at level 50", TextStyle.Body, 38, 0, -230, 800, 60);
        Put(canvas, "Serve every guest before the coals go out, and keep a free hole on the tray: what does not fit ends the evening.",
            TextStyle.Body, 40, 0, -370, 800, 200);
        Scenes.Active.Add(canvas);
    });

    /// <summary>Tags in headings and in running text, and a name that only looks like tags.</summary>
    public static Stage RichText => new(() =>
    {
        var canvas = Paper();
        Put(canvas, "<b>bold</b>, <i>leaning</i>, <u>lined</u>, <s>struck</s>", TextStyle.Body, 44, 0, 800, 860, 60);
        // A size tag takes a plain number, here 64 amid text of 44, or a share as further down,
        // where 60% of 72 gives 43.2.
        Put(canvas, "Buy <color=#E8343E>3</color> and get <color=#1C7F3A><size=64>1 free</size></color><br>until <u>Sunday</u>",
            TextStyle.Body, 44, 0, 620, 860, 160);
        Put(canvas, "WIN <gradient=#FFF6B0,#FFB01E>500</gradient> COINS", TextStyle.Button, 72, 0, 440, 860, 100);
        Put(canvas, "<color=#FFD25A>GOLD</color> <size=60%>and</size> <color=#8FE4FF><i>ICE</i></color>",
            TextStyle.Button, 72, 0, 320, 860, 100);
        // The box is 500 wide, far more than the words need, so that the three alignments can be
        // told apart.
        Put(canvas, "<align=left>left</align><br>middle<br><align=right>right</align>", TextStyle.Button, 48, 0, 120, 500, 200);
        // With RichText off, the tags of this name and its "<3" are shown as they are written. Put
        // returns the label, which allows setting this on the same line.
        Put(canvas, "<b>xX_Griller_Xx</b> <3 🔥", TextStyle.Label, 40, 0, -40, 600, 60).RichText = false;
        Put(canvas, "✓ done   ✗ missed   • next", TextStyle.Label, 40, 0, -140, 600, 60);
        Scenes.Active.Add(canvas);
    });

    /// <summary>Capitals that carry one or two accents, at the sizes of titles, buttons and labels.</summary>
    public static Stage Accents => new(() =>
    {
        var canvas = Paper();
        string[] titles = ["VÉ TỐI THƯỢNG", "RỒNG NẤC CỤT", "CHUỖI THẮNG", "ĐƠN ĐẶC BIỆT", "ÜBERRASCHUNG", "SEÑAL DE ÉXITO"];
        // Titles alternate between sizes 80 and 60 in steps of 200. The sixth ribbon is centred at
        // -120 and ends at -205, just above the green button, whose top is at -255; a seventh
        // would cover it.
        for (var i = 0; i < titles.Length; i++)
        {
            Put(canvas, "ribbon", 0, 880 - i * 200, 980, 170);
            Put(canvas, titles[i], TextStyle.Title, i % 2 == 0 ? 80 : 60, 0, 892 - i * 200, 760, 110);
        }
        Put(canvas, "btn-green", 0, -330, 520, 150);
        Put(canvas, "NHẬN THƯỞNG", TextStyle.Button, 56, 0, -322, 440, 110);
        Put(canvas, "BẾP NƯỚNG LÊN XUỐNG", TextStyle.Label, 36, 0, -450, 800, 60);
        Put(canvas, "Thắp đèn, nhận quà tặng", TextStyle.Body, 40, 0, -540, 800, 60);
        Scenes.Active.Add(canvas);
    });

    /// <summary>Ever longer texts on equal buttons: they shrink, then wrap.</summary>
    public static Stage LongTexts => new(() =>
    {
        var canvas = Paper();
        string[] texts = ["CLAIM", "CLAIM REWARD", "CLAIM YOUR REWARD", "BELOHNUNG ABHOLEN",
            "RÉCUPÉRER LA RÉCOMPENSE", "NHẬN PHẦN THƯỞNG NGAY"];
        // Style, size and box are the same for every text, so any difference in how they are
        // fitted comes from their length alone.
        for (var i = 0; i < texts.Length; i++)
        {
            Put(canvas, "btn-green", 0, 850 - i * 180, 520, 150);
            Put(canvas, texts[i], TextStyle.Button, 64, 0, 858 - i * 180, 440, 110);
        }
        Scenes.Active.Add(canvas);
    })
    { LookAfter = 0 };

    /// <summary>The game's ten languages. Chinese, Japanese and Korean need a font of the system.</summary>
    public static Stage Languages => new(() =>
    {
        var canvas = Paper();
        (string Heading, string Text)[] texts =
        [
            ("LEVEL COMPLETE!", "Serve the guests before the coals go out."),
            ("LEVEL GESCHAFFT!", "Bediene die Gäste, bevor die Kohlen verglühen."),
            ("NIVEAU TERMINÉ !", "Servez les invités avant que les braises ne s'éteignent."),
            ("¡NIVEL COMPLETADO!", "Sirve a los invitados antes de que se apaguen las brasas."),
            ("LIVELLO COMPLETATO!", "Servi gli ospiti prima che la brace si spenga: è già sera."),
            ("レベルクリア！", "炭火が消える前に、お客さんに料理を出しましょう。"),
            ("레벨 완료!", "숯불이 꺼지기 전에 손님에게 음식을 내세요."),
            ("关卡完成！", "在炭火熄灭之前，为客人端上美食。"),
            ("HOÀN THÀNH MÀN CHƠI!", "Hãy phục vụ khách trước khi than hồng tắt."),
            ("LEVEL SELESAI!", "Layani para tamu sebelum bara api padam."),
        ];
        // Each language takes 180: its sentence stands 70 below its heading, and the next heading
        // 110 below that. The tenth sentence is at -810, still on the paper, which ends at -1050.
        for (var i = 0; i < texts.Length; i++)
        {
            Put(canvas, texts[i].Heading, TextStyle.Title, 60, 0, 880 - i * 180, 860, 80);
            Put(canvas, texts[i].Text, TextStyle.Body, 36, 0, 810 - i * 180, 860, 50);
        }
        Scenes.Active.Add(canvas);
    });

    /// <summary>A counter that runs, and pulses when it stands.</summary>
    public static Stage Counter => new(() =>
    {
        var canvas = Paper();
        var label = Put(canvas, "0", TextStyle.Reward, 108, 0, 200, 600, 120);
        Scenes.Active.Add(canvas);
        // Holds the running value between steps of the tween, as the label keeps only formatted
        // text.
        var coins = 0f;
        // The setter stores the value and writes it without decimals in one expression. After .4
        // of 1.2 seconds the easing has covered about .70 of the way, so the label shows some
        // 1,724. The pulse starts on completion: two loops, out and back, return the label to its
        // own scale after .24 seconds.
        Tween.To(() => coins, v => label.Text = $"+{coins = v:N0}", 2450, 1.2f).SetEase(Ease.OutCubic)
            .OnComplete(() => label.Transform.TweenScale(1.15f, .12f).SetLoops(2, backAndForth: true));
    })
    { LookAfter = .4f };

    /// <summary>Text between sprites: a price tag on a leaning box, and points that fly off.</summary>
    public static Stage InTheWorld => new(() =>
    {
        Scenes.Active.Add(new SceneObject("Camera") { new Camera { OrthographicSize = 3 } });
        // The count is a child of the box, so it leans by 8 along with it. Its order of 1 keeps it
        // in front of the box's picture.
        var box = new SceneObject("Box")
        {
            new SpriteRenderer { Sprite = Art.Get("box-teal-closed") },
            new SceneObject("Count") { new WorldText { Text = "2/3", Style = TextStyle.Counter, FontSize = 60, SortingOrder = 1 } },
        };
        box.Transform.LocalAngle = 8;
        // Stands beside the box and not inside it, so that the points stay upright while the box
        // leans.
        var points = new SceneObject("Points") { new WorldText
        {
            Text = "+10",
            Style = TextStyle.Reward,
            FontSize = 50,
            SortingOrder = 2,
            Align = TextAlign.Left,
        } };
        points.Transform.LocalPosition = new(.6f, 1.2f, 0);
        Scenes.Active.Add(box);
        Scenes.Active.Add(points);
    });

    /// <summary>
    /// Puts the sheet first, so that it lies behind all that follows. The canvas is not in the
    /// scene yet; the caller has to add it.
    /// </summary>
    private static SceneObject Paper()
    {
        var canvas = new SceneObject("Canvas") { new Canvas() };
        Put(canvas, "popup-frame", 0, 0, 960, 2100);
        return canvas;
    }

    /// <summary>
    /// The string is the name of a picture here, and the words to show in the other form. The
    /// compiler tells them apart by the TextStyle that follows, so a text without a style would be
    /// looked up as art.
    /// </summary>
    private static void Put(SceneObject canvas, string art, float x, float y, float width, float height) =>
        Place(canvas, new Image(art), x, y, width, height);

    /// <summary>
    /// Returns the label so that a caller can go on changing it, as Counter does with its running
    /// number.
    /// </summary>
    private static Label Put(SceneObject canvas, string text, TextStyle style, float size, float x, float y, float width, float height) =>
        Place(canvas, new Label { Text = text, Style = style, FontSize = size }, x, y, width, height);

    /// <summary>
    /// Generic so that a caller gets back the type it passed in, such as a Label. The anchor is
    /// left as it is, so x and y count from the same point as the sheet's 0, 0, with y growing
    /// upwards.
    /// </summary>
    private static T Place<T>(SceneObject canvas, T graphic, float x, float y, float width, float height) where T : Graphic
    {
        var o = canvas.Add(new SceneObject(graphic.GetType().Name) { graphic });
        o.Rect.AnchoredPosition = new(x, y);
        o.Rect.SizeDelta = new(width, height);
        return graphic;
    }
}
